export const buttonRole = 'button';

/** The props that tell a screen reader whether a button or tab is selected. */
export const selectedProps = (_role: string, selected?: boolean): object => ({ 'aria-selected': selected });
