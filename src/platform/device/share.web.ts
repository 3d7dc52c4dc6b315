/** Opens the system's share sheet, and says whether there is one: most desktop browsers have none. */
export function shareText(text: string): boolean {
  if (!('share' in navigator)) return false;
  navigator.share({text}).catch(() => {});
  return true;
}
