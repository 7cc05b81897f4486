import type { ComponentType } from 'react';
import type { PieceProps } from '../theme/records';

/** The forms that a piece can take, by the names that themes call them. */
export type Kinds<Props = PieceProps> = Record<string, ComponentType<Props>>;

/** The kind of exactly this name, or else the piece's plain form. */
export const kindOf = <Kind>(kinds: Record<string, Kind>, name: string | undefined, plain: NoInfer<Kind>): Kind =>
  name !== undefined && Object.hasOwn(kinds, name) ? kinds[name] : plain;

/** Not even an empty box: the page would leave a gap for that. */
export const Nothing = () => null;
