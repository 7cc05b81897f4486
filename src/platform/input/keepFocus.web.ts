export const keepFocus = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };
