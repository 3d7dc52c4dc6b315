/*
 * Runs the scripts meant for foreign web pages inside small made-up pages, and records what those
 * pages request and open. `openPage` answers the requests itself and notes the ones that count;
 * the iPhone table then compares them with the one request and one window expected. The Android
 * tests check when a photo field opens its file chooser.
 */
import assert from 'node:assert/strict';
import {after, before, test, type TestContext} from 'node:test';
import type {Browser} from 'playwright-core';
import {ANDROID_SCRIPT, IPHONE_SCRIPT} from '../src/platform/views/pageScripts';
import {newPhone, openBrowser, PATIENCE_MS} from './support/phone';

const ORIGIN = 'https://pay.test';

let browser: Browser;
before(async () => void (browser = await openBrowser()));
after(() => browser.close());

async function openPage(t: TestContext, content: string, scripts: string[]) {
  const phone = await newPhone(browser);
  t.after(() => phone.close());
  phone.setDefaultTimeout(PATIENCE_MS);
  const requests: string[] = [];
  // These paths are scenery and stay out of the record. The text of "/slow" is never used: it only
  // has to be non-empty, so that the path counts as known.
  const pages: Record<string, string> = {'/': content, '/inner': form('target="_blank"'), '/slow': 'Never sent'};
  await phone.route('**/*', (route) => {
    const request = route.request();
    const {pathname} = new URL(request.url());
    const place = request.frame().parentFrame() ? 'frame' : 'page';
    // A payment is noted as "POST /paid order=7 page". A GET has no body, which leaves two spaces,
    // as in "GET /bank  page"; that is why `BANK` ends with a space.
    if (!pages[pathname]) requests.push(`${request.method()} ${pathname} ${request.postData() ?? ''} ${place}`);
    // For "/slow" the handler returns without answering, so that navigation stays pending.
    return pathname === '/slow' || route.fulfill({body: pages[pathname] ?? 'Paid', contentType: 'text/html'});
  });
  // Init scripts run before a page's own scripts, in frames too, but only in documents loaded
  // after they are added.
  for (const script of scripts) await phone.addInitScript(script);
  const page = await phone.newPage();
  await page.goto(ORIGIN);
  return {phone, page, requests};
}

/**
 * The address is absolute because the form is also served from another origin and must still post
 * to the same place. `script` runs on submit, with `this` as the form.
 */
const form = (target = '', script = 'return true') =>
  `<form method="post" action="https://pay.test/paid" ${target}><input type="hidden" name="order" value="7">
  <button>Pay</button></form><script>document.forms[0].onsubmit = function () {${script}}</script>`;
/**
 * Returning false stops the browser's own submission, so a request can come only from what the
 * script does. Calling `submit()` in it does not run the handler again.
 */
const onPress = (script: string) => form('', `${script}; return false`);
const WRITTEN = 'open("").document.write(this.outerHTML); document.forms[0].submit()';
const ADDRESS_LATER = 'const bank = open(""); setTimeout(() => (bank.location = "/bank"))';
const PHOTO = '<label>Photo<input type="file" accept="image/*" capture></label>';
const FRAME = '<iframe name="box"></iframe>';
/**
 * The page's variable hides the frame's window of the same name: `window.box` is now the iframe
 * element, so that property no longer gives the window to send to.
 */
const KEPT = '<script>var box = document.querySelector("iframe")</script>';

const PAID = 'POST /paid order=7';
const BANK = 'GET /bank ';
for (const [way, content, request, place = 'page'] of [
  ['a form', form(), PAID],
  ['a form for a new window', form('target="_blank"'), PAID],
  ['a button for a new window', form().replace('<button', '<button formtarget="_blank"'), PAID],
  ['a form that its script sends to a new window', onPress('this.target = "_blank"; this.submit()'), PAID],
  ['a form for a named window', form('', 'open("", "bank", "width=400"); this.target = "bank"'), PAID],
  ['a form of another company’s frame', '<iframe src="https://frame.test/inner"></iframe>', PAID],
  ['a form that is written into a window', onPress(WRITTEN), PAID],
  ['a form for a window that says "Wait"', onPress('open("", "bank").document.write("Wait"); this.submit()'), PAID],
  ['a window that learns its address later', onPress(ADDRESS_LATER), BANK],
  ['a window with an address', onPress('open("/bank").focus()'), BANK],
  // Browsers forget a press after 5 s, but a slow line may need longer for the address.
  ['a window long after the press', onPress('setTimeout(() => open("/bank"), 6000)'), BANK],
  ['a window beside a step of its page', onPress('open("/bank"); location = "/slow"'), BANK],
  [
    'a form for a window that its script keeps by that name',
    form('', 'bank = open("", "bank"); this.target = "bank"'),
    PAID,
  ],
  ['a form for a frame', FRAME + form('target="box"'), PAID, 'frame'],
  ['a form for a frame that its script keeps by that name', FRAME + form('target="box"') + KEPT, PAID, 'frame'],
  ['an address for a frame', FRAME + onPress('open("/bank", "box")'), BANK, 'frame'],
] as const)
  test(`an iPhone opens ${way} in its one window`, async (t) => {
    const {phone, page, requests} = await openPage(t, content, [IPHONE_SCRIPT]);
    const shown = content.includes('/inner') ? page.frameLocator('iframe') : page;
    // Waiting and pressing start together, so a quick response is not missed.
    await Promise.all([phone.waitForEvent('response'), shown.getByRole('button').click()]);
    // Compares the whole record, so a second request fails as surely as a wrong one, and a context
    // with more than one page means that a window was opened.
    assert.deepEqual([requests, phone.pages().length], [[`${request} ${place}`], 1]);
  });

test('an iPhone shows a page’s dialogs, and none while the app is away', async (t) => {
  const {page} = await openPage(t, '', [IPHONE_SCRIPT]);
  const shown: string[] = [];
  page.on('dialog', (dialog) => {
    shown.push(dialog.message());
    return dialog.accept();
  });
  assert.equal(await page.evaluate(() => confirm('Pay?')), true);
  // Overrides the property on the document to play an app in the background. The next `confirm`
  // must give a falsy answer and raise no dialog, so the list keeps its one entry.
  await page.evaluate(() => Object.defineProperty(document, 'hidden', {value: true}));
  assert.ok(!(await page.evaluate(() => confirm('Expired'))));
  assert.deepEqual(shown, ['Pay?']);
});

test('on Android a page that may never ask for the camera still gets its photo', async (t) => {
  const {phone, page} = await openPage(t, '', []);
  const headers = {'Permissions-Policy': 'camera=()'};
  // The route added last is tried first, so this one replaces the general answer. The page is
  // already loaded and needs the reload to get the header, whose empty list denies the camera to
  // every origin.
  await phone.route(ORIGIN, (route) => route.fulfill({body: PHOTO, contentType: 'text/html', headers}));
  await page.reload();
  await page.evaluate(ANDROID_SCRIPT);
  await Promise.all([page.waitForEvent('filechooser'), page.getByText('Photo').click()]);
});

test('on Android a page that wants a photo has the system ask for the camera first', async (t) => {
  const {phone, page} = await openPage(t, PHOTO, []);
  const refuse = 'navigator.mediaDevices.getUserMedia = async () => {throw new DOMException("", "NotAllowedError")}';
  // Keeps the real function for later, puts a refusal in its place and runs the script twice, as
  // one page may receive it more than once.
  await page.evaluate(`window.ask = navigator.mediaDevices.getUserMedia; ${refuse}; ${ANDROID_SCRIPT.repeat(2)}`);
  let choosers = 0;
  page.on('filechooser', () => choosers++);
  await page.getByText('Photo').click();
  // That no chooser opens can only be seen by giving it some time.
  await page.waitForTimeout(200);
  assert.equal(choosers, 0);
  await phone.grantPermissions(['camera']);
  await page.evaluate('navigator.mediaDevices.getUserMedia = window.ask');
  await Promise.all([page.waitForEvent('filechooser'), page.getByText('Photo').click()]);
  // Still one, although the script ran twice: a second run must not answer the same press again.
  assert.equal(choosers, 1);
});
