import { createContext, type ReactElement } from 'react';

type SheetScroll = {
  /** How far the body is scrolled; the drag of the sheet reads it. */
  scrollY: { value: number };
  /** Binds a scroll view to the sheet's drag, so that one finger can move both. */
  nativeScroll: (scrollView: ReactElement) => ReactElement;
};

/** What a sheet hands down to the scrolling body inside it. */
export const SheetScrollContext = createContext<SheetScroll | null>(null);
