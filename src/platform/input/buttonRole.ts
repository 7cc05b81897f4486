/** What a button of the kit is to a screen reader. */
export const buttonRole = 'button';

/** How a pressable says that it is the chosen one. */
export const selectedProps = (_role: string, selected?: boolean): object => ({ 'aria-selected': selected });
