/*
 * Picks the button variant from two flags: `primary` wins over `danger`, and without either it is
 * "soft".
 */
import { Button } from '@/kit/Button';

type Props = { label: string; onPress: () => void; primary?: boolean; danger?: boolean; disabled?: boolean; block?: boolean };

export function BookingAction({ primary, danger, ...button }: Props) {
  return <Button variant={primary ? 'primary' : danger ? 'danger' : 'soft'} {...button} />;
}
