// What pages expect of a browser, and the web view's library lacks.

/**
 * The library has one window. Of what a page opens in another one it loads the address alone, without a form's fields, and
 * the page is handed no window. So the forms stay in this one, which the page gets for the new one.
 *
 * An iPhone lets a page run on for some seconds after the app was left. The library then finds no place for a dialog and
 * never answers, for which the system ends the app.
 */
export const IPHONE_SCRIPT = `(() => {
  const isHere = (name) =>
    /^_(self|parent|top)$/i.test(name) ||
    [window, parent, top].some((near) => {
      try {
        // A window's property of that name may as well be a variable of the page.
        return [...near.document.getElementsByName(name)].some((element) => element.contentWindow);
      } catch {}
    });
  const stay = (element, attribute) => {
    const name = element?.getAttribute(attribute);
    if (name && !isHere(name)) element.setAttribute(attribute, '_top');
  };
  addEventListener('submit', ({target, submitter}) => {
    stay(target, 'target');
    stay(submitter, 'formtarget');
  });
  const {submit} = HTMLFormElement.prototype;
  HTMLFormElement.prototype.submit = function () {
    stay(this, 'target');
    // What the page has written into the new window took the form's place.
    if (!this.isConnected) document.documentElement.append(this);
    submit.call(this);
  };
  const {open} = window;
  window.open = (address, name, features) => {
    if (isHere(name)) return open(address, name, features);
    if (address && address !== 'about:blank') {
      // Before any press a browser opens nothing, and the page must hear of it.
      if (!navigator.userActivation.hasBeenActive) return null;
      // Last, so that no other step of this press takes its place.
      setTimeout(() => (top.location = address));
    }
    return top;
  };

  for (const dialog of ['alert', 'confirm', 'prompt']) {
    const show = window[dialog];
    window[dialog] = (...words) => (document.hidden ? undefined : show(...words));
  }
})();
true;`;

/**
 * The library opens no camera for a page until the app may use it, and then leaves the page waiting for a picture for good.
 * A page that asks for the camera itself makes the system ask the user.
 */
export const ANDROID_SCRIPT = `(() => {
  // A step within the page runs this again.
  if ('mayTakePhoto' in window) return;
  window.mayTakePhoto = !navigator.mediaDevices || !document.featurePolicy.allowsFeature('camera');
  addEventListener('click', async (event) => {
    const input = event.target;
    if (window.mayTakePhoto || !input.matches?.('input[type=file][capture]')) return;
    event.preventDefault();
    try {
      const camera = await navigator.mediaDevices.getUserMedia({video: true});
      camera.getTracks().forEach((track) => track.stop());
    } catch ({name}) {
      if (name === 'NotAllowedError') return;
    }
    window.mayTakePhoto = true;
    input.click();
  }, true);
})();
true;`;
