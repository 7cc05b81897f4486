import type { ComponentProps, ReactNode } from 'react';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { CrudListState } from './CrudListState';
import { CrudFab } from './PageActions';

type Props = {
  pull: { refreshing: boolean; onRefresh: () => unknown };
  add?: ComponentProps<typeof CrudFab> | false;
  summary: ReactNode;
  search: ComponentProps<typeof BentoSearch>;
  belowSearch?: ReactNode;
  state: ComponentProps<typeof CrudListState>;
  rows: ReactNode;
  /** Shown below the list: the "show more" button and the sheets. */
  children?: ReactNode;
};

export const ListLayout = ({ pull, add, summary, search, belowSearch, state, rows, children }: Props) => (
  <DashboardFrame {...pull} fab={add && <CrudFab {...add} />}>
    {summary}
    <BentoSearch {...search} />
    {belowSearch}
    <CrudListState {...state}>{rows}</CrudListState>
    {children}
  </DashboardFrame>
);
