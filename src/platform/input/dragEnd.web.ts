const swallow = (event: MouseEvent) => {
  event.preventDefault();
  event.stopPropagation();
};

/** A mouse that lets go after a drag also clicks what is under it. To be called as the drag ends, just before that click. */
export function ignoreClickAfterDrag() {
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
}
