import { type ComponentType, memo, useLayoutEffect, useRef, useState } from 'react';

type Handler = (...values: unknown[]) => unknown;
type SharedProps = Record<string, unknown>;

export type MemoRowsProps<RowProps extends { row: { id: string | number } }> = Omit<RowProps, 'row'> & {
  rows: readonly RowProps['row'][];
  /** Declare this component outside the page. It gets `row` and all other props of the list. */
  Row: ComponentType<RowProps>;
};

/** Returns the props with stable `on…` handlers. A stable handler calls the handler of the latest render. */
function useStableHandlers(props: SharedProps): SharedProps {
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  const [handlers] = useState<Record<string, Handler>>({});
  const stableProps = { ...props };
  for (const name in props) {
    if (!/^on[A-Z]/.test(name) || typeof props[name] !== 'function') continue;
    handlers[name] ??= (...values) => (latest.current[name] as Handler | undefined)?.(...values);
    stableProps[name] = handlers[name];
  }
  return stableProps;
}

// biome-ignore lint/suspicious/noExplicitAny: `MemoRowsProps` checks the props of each row
type AnyRow = ComponentType<any>;

type MemoizedRowProps = SharedProps & { Row: AnyRow; Wrapper?: AnyRow };

const MemoizedRow = memo(function MemoizedRow({ Row, Wrapper, ...props }: MemoizedRowProps) {
  const row = <Row {...props} />;
  return Wrapper ? <Wrapper>{row}</Wrapper> : row;
});

/** Re-renders only rows with changed props. The page needs no `useCallback` for its handlers. */
export function MemoRows<RowProps extends { row: { id: string | number } }>({
  rows,
  Row,
  ...rest
}: MemoRowsProps<RowProps> & { Wrapper?: AnyRow }) {
  const sharedProps = useStableHandlers(rest);
  return rows.map((row) => <MemoizedRow key={row.id} Row={Row} row={row} {...sharedProps} />);
}
