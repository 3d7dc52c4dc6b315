// The compiler checks callers against the phone's file only. Twins that are too small for a shared type of their own are
// held together here: the browser's file must export all that the phone's does, in a form that fits.

type Twins<Phone, Browser extends Phone> = [Phone, Browser];

export type SmallTwins = [
  Twins<typeof import('./views/AppFrame'), typeof import('./views/AppFrame.web')>,
  Twins<typeof import('./views/caret'), typeof import('./views/caret.web')>,
  Twins<typeof import('./views/CardStack'), typeof import('./views/CardStack.web')>,
  Twins<typeof import('./views/KeyPlate'), typeof import('./views/KeyPlate.web')>,
  Twins<typeof import('./views/KeepFocus'), typeof import('./views/KeepFocus.web')>,
  Twins<typeof import('./views/placeInApp'), typeof import('./views/placeInApp.web')>,
  Twins<typeof import('./device/appPackage'), typeof import('./device/appPackage.web')>,
  Twins<typeof import('./device/backButton'), typeof import('./device/backButton.web')>,
  Twins<typeof import('./device/decimalComma'), typeof import('./device/decimalComma.web')>,
  Twins<typeof import('./device/deviceLanguages'), typeof import('./device/deviceLanguages.web')>,
  Twins<typeof import('./device/fetchWithin'), typeof import('./device/fetchWithin.web')>,
  Twins<typeof import('./device/otherApps'), typeof import('./device/otherApps.web')>,
  Twins<typeof import('./device/pageLanguage'), typeof import('./device/pageLanguage.web')>,
  Twins<typeof import('./device/share'), typeof import('./device/share.web')>,
  Twins<typeof import('./device/exitApp'), typeof import('./device/exitApp.web')>,
  Twins<typeof import('./views/nativeToast'), typeof import('./views/nativeToast.web')>,
  Twins<typeof import('./appRecord'), typeof import('./appRecord.web')>,
  Twins<typeof import('./storage/pictureCache'), typeof import('./storage/pictureCache.web')>,
  Twins<typeof import('./media/captureView'), typeof import('./media/captureView.web')>,
  Twins<typeof import('./media/qr/readQrPicture'), typeof import('./media/qr/readQrPicture.web')>,
  Twins<typeof import('./services/uncaughtErrors'), typeof import('./services/uncaughtErrors.web')>,
];
