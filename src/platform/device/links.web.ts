import type {Links} from './links.types';

/** Other schemes name apps that a browser does not have, or would run as script with this page's rights. */
const isPage = (address: string) => /^https?:\/\//i.test(address);

export const links: Links = {
  async open(address) {
    const opened = isPage(address) ? window.open(address, '_blank') : null;
    if (!opened) throw new Error('The browser did not open the address');
    // Set afterwards, because "noopener" would hide whether the window opened.
    opened.opener = null;
  },
  canOpen: async (address) => isPage(address),
  onAddress(listener) {
    const tell = () => listener(location.href);
    tell();
    // The one change of address that leaves the app running.
    window.addEventListener('hashchange', tell);
    return () => window.removeEventListener('hashchange', tell);
  },
  carriedOut() {},
};
