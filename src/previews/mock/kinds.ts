import type { ComponentType } from 'react';
import type { MockProps } from '../theme/records';

/** The variants of a component, by the names that the themes use. */
export type Kinds<Props = MockProps> = Record<string, ComponentType<Props>>;

/** Returns the variant with this exact name, or the plain variant. */
export const kindOf = <Kind>(kinds: Record<string, Kind>, name: string | undefined, plain: NoInfer<Kind>): Kind =>
  name !== undefined && Object.hasOwn(kinds, name) ? kinds[name] : plain;

/** Renders nothing. An empty box would add a gap to the page. */
export const Nothing = () => null;
