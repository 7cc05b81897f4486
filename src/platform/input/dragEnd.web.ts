const cancelClick = (event: MouseEvent) => {
  event.preventDefault();
  event.stopPropagation();
};

/** When a drag with the mouse ends, the browser also clicks what is under the mouse. */
export function ignoreClickAfterDrag() {
  window.addEventListener('click', cancelClick, true);
  setTimeout(() => window.removeEventListener('click', cancelClick, true));
}
