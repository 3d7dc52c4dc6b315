const SHOWN_MS = 2000;

/** Looks like Android's own short notice and, like it, takes no touches. */
export function showNativeToast(text: string) {
  const toast = document.createElement('div');
  toast.role = 'status';
  toast.textContent = text;
  toast.style.cssText = `position: fixed; bottom: 80px; left: 50%; transform: translateX(-50%); width: max-content;
    max-width: 75%; padding: 12px 18px; border-radius: 22px; background: #333e; color: #fff; font: 14px sans-serif;
    pointer-events: none`;
  document.body.append(toast);
  setTimeout(() => toast.remove(), SHOWN_MS);
}
