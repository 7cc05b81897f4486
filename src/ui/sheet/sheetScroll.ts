import { createContext, type ReactElement } from 'react';

type SheetScroll = {
  /** How far the body is scrolled. A drag moves the sheet only while the body is scrolled to the top. */
  scrollY: { value: number };
  /** Connects a scroll view to the drag gesture of the sheet, so that one finger can move both. */
  nativeScroll: (scrollView: ReactElement) => ReactElement;
};

/** What a sheet provides to the scrolling body inside it. */
export const SheetScrollContext = createContext<SheetScroll | null>(null);
