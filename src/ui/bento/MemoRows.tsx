import { type ComponentType, memo, useLayoutEffect, useRef, useState } from 'react';

type Handler = (...values: unknown[]) => unknown;
type Shared = Record<string, unknown>;

export type MemoRowsProps<RowProps extends { row: { id: string | number } }> = Omit<RowProps, 'row'> & {
  rows: readonly RowProps['row'][];
  /** Declared outside the page, like any component. It gets `row`, and whatever else is given here. */
  Row: ComponentType<RowProps>;
};

/** Props named on… stay the same functions for good, and call those of the latest drawing. */
function useSteadyHandlers(props: Shared): Shared {
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  const [handlers] = useState<Record<string, Handler>>({});
  const steady = { ...props };
  for (const name in props) {
    if (!/^on[A-Z]/.test(name) || typeof props[name] !== 'function') continue;
    handlers[name] ??= (...values) => (latest.current[name] as Handler | undefined)?.(...values);
    steady[name] = handlers[name];
  }
  return steady;
}

// biome-ignore lint/suspicious/noExplicitAny: the props of every row are checked where the list is written
type AnyRow = ComponentType<any>;

type KeptProps = Shared & { Row: AnyRow; Around?: AnyRow };

const Kept = memo(function Kept({ Row, Around, ...props }: KeptProps) {
  const row = <Row {...props} />;
  return Around ? <Around>{row}</Around> : row;
});

/**
 * Draws a row again only when its record or another of its props has changed: not for a key typed on the page, nor for rows
 * added below it. The page needs no `useCallback` for that.
 */
export function MemoRows<RowProps extends { row: { id: string | number } }>({
  rows,
  Row,
  ...rest
}: MemoRowsProps<RowProps> & { /** What each row stands in. */ Around?: AnyRow }) {
  const shared = useSteadyHandlers(rest);
  return rows.map((row) => <Kept key={row.id} Row={Row} row={row} {...shared} />);
}
