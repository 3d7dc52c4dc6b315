/** A browser sees no other apps. */
export const checkApp: (name: string) => Promise<boolean> = async () => false;
