import type { ComponentProps, ReactNode } from 'react';
import { BentoSearch } from '@/ui/bento/BentoPieces';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { CrudListState } from './CrudListState';
import { CrudFab } from './PageActions';

type Props = {
  pull: { refreshing: boolean; onRefresh: () => unknown };
  add?: ComponentProps<typeof CrudFab>;
  summary: ReactNode;
  search: ComponentProps<typeof BentoSearch>;
  chips?: ReactNode;
  state: ComponentProps<typeof CrudListState>;
  rows: ReactNode;
  /** What follows the list: its "show more", its sheets. */
  children?: ReactNode;
};

/** How a list page is laid out: its figures, its search, a row of chips, its rows. */
export const ListLayout = ({ pull, add, summary, search, chips, state, rows, children }: Props) => (
  <DashboardFrame {...pull} fab={add && <CrudFab {...add} />}>
    {summary}
    <BentoSearch {...search} />
    {chips}
    <CrudListState {...state}>{rows}</CrudListState>
    {children}
  </DashboardFrame>
);
