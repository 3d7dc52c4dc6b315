import {createDecipheriv} from 'node:crypto';
import type {Area, Fields} from '../area';
import {PAGE_STYLE} from './webPages';

export const SERVICE_KEY = '000102030405060708090a0b0c0d0e0f';
export const SERVICE_APP_ID = 'simulator-service';

/** What the licence says of the visitor. */
function readLicence(url: URL) {
  // The licence is not URL-encoded, so a query parser would take its "+" for a blank.
  const licence = url.search.split('&license=')[1];
  if (!licence || url.searchParams.get('appId') !== SERVICE_APP_ID) return undefined;
  try {
    const decipher = createDecipheriv('aes-128-ecb', Buffer.from(SERVICE_KEY, 'hex'), null);
    const text = Buffer.concat([decipher.update(licence, 'base64'), decipher.final()]).toString();
    return Object.values(JSON.parse(text) as Fields).join(' · ');
  } catch {
    return undefined;
  }
}

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

const page = (title: string, visitor: string) => ({
  type: 'text/html; charset=utf-8',
  body: `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>${PAGE_STYLE}</style><h1>${title}</h1><p>Visitor: ${escaped(visitor)}</p>
<p>This helpdesk is simulated: nobody answers here.</p>`,
});

/** The pages show what they were told about the user, and nobody answers there. */
export const customerServiceArea: Area = {
  files: {
    '/service/plain/': (_, {url}) => page('Customer service', url.searchParams.get('name') ?? 'guest'),
    '/service/chat/': (_, {url}) => page('Customer service chat', readLicence(url) ?? 'licence refused'),
    '/service/history': (_, {url}) => page('Customer service history', readLicence(url) ?? 'licence refused'),
  },
};
