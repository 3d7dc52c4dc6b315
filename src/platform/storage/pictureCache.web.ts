/** In the browser a file that is written anew gets a new address. */
export async function clearPictureCache() {}
