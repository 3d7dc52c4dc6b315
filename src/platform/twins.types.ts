// The compiler checks callers against the phone's file only. Twins that are too small for a shared type of their own are
// held together here: the browser's file must export all that the phone's does, in a form that fits.

type Twins<Phone, Browser extends Phone> = [Phone, Browser];

export type SmallTwins = [
  Twins<typeof import('./AppFrame'), typeof import('./AppFrame.web')>,
  Twins<typeof import('./CardStack'), typeof import('./CardStack.web')>,
  Twins<typeof import('./KeepFocus'), typeof import('./KeepFocus.web')>,
  Twins<typeof import('./appPackage'), typeof import('./appPackage.web')>,
  Twins<typeof import('./backButton'), typeof import('./backButton.web')>,
  Twins<typeof import('./deviceLanguages'), typeof import('./deviceLanguages.web')>,
  Twins<typeof import('./exitApp'), typeof import('./exitApp.web')>,
  Twins<typeof import('./nativeToast'), typeof import('./nativeToast.web')>,
  Twins<typeof import('./ownHost'), typeof import('./ownHost.web')>,
  Twins<typeof import('./pictureCache'), typeof import('./pictureCache.web')>,
  Twins<typeof import('./readQrPicture'), typeof import('./readQrPicture.web')>,
  Twins<typeof import('./uncaughtErrors'), typeof import('./uncaughtErrors.web')>,
];
