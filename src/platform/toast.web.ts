const TOAST_CSS =
  'position:fixed;bottom:48px;left:50%;transform:translateX(-50%);z-index:9999;max-width:80vw;padding:10px 18px;' +
  'border-radius:20px;background:#333;color:#fff;font:14px sans-serif;pointer-events:none';

export function showToast(text: string) {
  const toast = document.createElement('div');
  toast.setAttribute('role', 'status');
  toast.style.cssText = TOAST_CSS;
  toast.textContent = text;
  document.body.append(toast);
  setTimeout(() => toast.remove(), 2000);
}
