import { useState } from 'react';

/**
 * For a sheet that exists only while it is open, and takes with it what was typed: a password, a PIN.
 *
 *     {pin.opened && <SetPinSheet staff={pin.opened.subject} onClose={pin.close} />}
 */
export function useOpening<Subject = void>() {
  const [opened, setOpened] = useState<{ subject: Subject }>();
  return {
    opened,
    open: (subject: Subject) => setOpened({ subject }),
    /** Closes this opening alone: a write that ends late leaves the next sheet be. */
    close: () => setOpened((current) => (current === opened ? undefined : current)),
  };
}
