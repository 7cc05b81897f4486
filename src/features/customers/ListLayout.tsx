import type { ComponentProps, ReactNode } from 'react';
import { BentoSearch } from '@/ui/bento/BentoPieces';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';

type Props = {
  pull: { refreshing: boolean; onRefresh: () => unknown };
  add?: ComponentProps<typeof CrudFab>;
  summary: ReactNode;
  search: ComponentProps<typeof BentoSearch>;
  chips?: ReactNode;
  state: ComponentProps<typeof CrudListState>;
  rows: ReactNode;
  /** What follows the list: its "show more", its sheets. */
  children: ReactNode;
};

/** How every list of customers, their segments and their rewards is laid out. */
export const ListLayout = ({ pull, add, summary, search, chips, state, rows, children }: Props) => (
  <DashboardFrame {...pull} fab={add && <CrudFab {...add} />}>
    {summary}
    <BentoSearch {...search} />
    {chips}
    <CrudListState {...state}>{rows}</CrudListState>
    {children}
  </DashboardFrame>
);
