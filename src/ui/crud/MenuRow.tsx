import type { ComponentProps, ReactNode } from 'react';
import { BentoRow } from '@/ui/bento/BentoList';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';

/** What a page gives each of its rows. */
export type MenuRowProps<Row> = { row: Row; onEdit: (row: Row) => void; onMenu: (row: Row) => void };

type Look = Pick<ComponentProps<typeof BentoRow>, 'leading' | 'title' | 'lines' | 'wrap' | 'accessibilityLabel'> & {
  /** Before the button: a status, a figure. */
  badge?: ReactNode;
};

/** A row that opens its form on a tap, and its menu on a long press or with the button at its end. */
export const MenuRow = <Row,>({ row, onEdit, onMenu, badge, ...look }: MenuRowProps<Row> & Look) => (
  <BentoRow
    {...look}
    onPress={() => onEdit(row)}
    onLongPress={() => onMenu(row)}
    trailing={
      <>
        {badge}
        <CrudRowMenuButton of={look.title} onPress={() => onMenu(row)} />
      </>
    }
  />
);
