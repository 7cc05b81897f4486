/*
 * Lays out store pages in a centred column of limited width and supplies the states that such
 * pages share. `ShopperPage` puts header, content and bottom bar into the same column style.
 * `ShopperOnly` swaps its children for a sign-in page while there is no shopper token. `ListRows`
 * chooses between rows, placeholder and empty state for a list that its caller has read.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppHeader, BottomBar, Screen } from '@/kit/Screen';
import { Failure } from '@/pos/checkout/Section';
import { useShopperToken } from '@/pos/data/shopperSession';
import type { Rows } from '@/pos/data/useRead';
import { ShimmerRows } from '@/pos/kit/ShimmerRows';
import { NotLogin } from '@/pos/navigation/NotLogin';
import { SvgComponent } from '@/pos/styles/ops/SvgComponent';
import { Loader } from '@/pos/ui/Loader';

export const PAGE_WIDTH = 768;

type Props = Pick<ComponentProps<typeof Screen>, 'children' | 'header' | 'scroll' | 'onScroll'> & {
  /** Set this for a header with a back button. */
  title?: string;
  right?: ReactNode;
  /** Buttons in a bar at the bottom of the page. */
  actions?: ReactNode;
  busy?: boolean;
  maxWidth?: number;
};

/** A page of the online store. While it is `busy`, a loader covers it. */
export function ShopperPage({ title, right, header, actions, busy, maxWidth = PAGE_WIDTH, ...screen }: Props) {
  const navigation = useNavigation();
  const column = [styles.column, { maxWidth }];
  // An explicit `header` wins over `title`. The title is compared with undefined, so an empty
  // string still gives a bar with a back button, which `ShopperOnly` relies on. With neither,
  // `top` is false and the content's top padding grows from 4 to 16.
  const top = header ?? (title !== undefined && <AppHeader title={title} right={right} onBack={navigation.goBack} />);
  return (
    <View style={styles.fill}>
      <Screen
        {...screen}
        header={top && <View style={column}>{top}</View>}
        footer={actions && <BottomBar style={column}>{actions}</BottomBar>}
        contentStyle={[column, screen.scroll !== false && styles.stack, !top && styles.underStackHeader]}
      />
      {busy && <Loader />}
    </View>
  );
}

/** Shows `children` if a shopper is signed in, otherwise `NotLogin`. Set `withoutHeader` if the navigator draws the header. */
export function ShopperOnly({ withoutHeader, children }: { withoutHeader?: boolean; children: ReactNode }) {
  if (useShopperToken()) return children;
  return (
    <ShopperPage title={withoutHeader ? undefined : ''} scroll={false}>
      <NotLogin />
    </ShopperPage>
  );
}

type ListProps<Row> = { list: Rows<Row>; empty?: ReactNode; children: (row: Row, index: number) => ReactNode };

/**
 * Rows that are already there stay visible during a reload or after a failure, with the failure
 * notice above them. The shimmer needs an empty list that is loading, and `empty` needs one that
 * has neither failed nor is loading.
 */
export function ListRows<Row>({ list, empty = <NothingHere />, children }: ListProps<Row>) {
  const { rows, loading, failed } = list;
  return (
    <>
      <LoadFailure list={list} />
      {rows.length > 0 ? rows.map(children) : loading ? <ShimmerRows /> : !failed && empty}
    </>
  );
}

export const NothingHere = () => <SvgComponent />;

/**
 * Needs just `failed` and `load`, so a page that reads a single record can use it as well.
 */
export const LoadFailure = ({ list }: { list: { failed: boolean; load: () => void } }) =>
  list.failed && <Failure message="This could not be loaded." onRetry={list.load} />;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { width: '100%', alignSelf: 'center' },
  stack: { gap: 12, paddingTop: 4 },
  underStackHeader: { paddingTop: 16 },
});
