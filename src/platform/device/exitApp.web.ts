import {browserNotice} from '../browser/browserNotice';

/** A page cannot close its own tab, so it only says that the app is closed. */
export function exitApp() {
  const notice = document.createElement('p');
  notice.textContent = browserNotice('closed');
  notice.style.cssText = 'margin: 0; padding: 40vh 24px; background: #fff; font: 16px sans-serif; text-align: center';
  document.body.replaceChildren(notice);
}

export const leaveApp = exitApp;
