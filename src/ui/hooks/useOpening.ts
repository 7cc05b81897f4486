import { useState } from 'react';

/**
 * The state of a sheet that exists only while it is open, so that a typed password or PIN disappears with the sheet.
 *
 *     {pin.opened && <SetPinSheet staff={pin.opened.subject} onClose={pin.close} />}
 */
export function useOpening<Subject = void>() {
  const [opened, setOpened] = useState<{ subject: Subject }>();
  return {
    opened,
    open: (subject: Subject) => setOpened({ subject }),
    /** Closes only this opening of the sheet. A write that ends late must not close a sheet that was opened since. */
    close: () => setOpened((current) => (current === opened ? undefined : current)),
  };
}
