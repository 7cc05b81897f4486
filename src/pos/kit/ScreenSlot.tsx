import { Component, Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { reportError } from '@/platform/net/reportError';
import { useGlobalStore } from '@/pos/data/globalState';

type Props = {
  children: ReactNode;
  /** The shop's theme may arrive at any moment, and must not cost a sale its customer, coupon and way to pay. */
  holdsSale?: boolean;
};

/**
 * The place of one screen. Screens read the theme and the phrase table as they draw: when one of the two changes, the
 * screen is made anew right here, and nobody loses their way. An error stays within the screen that threw it.
 */
export function ScreenSlot({ children, holdsSale }: Props) {
  const theme = useGlobalStore(({ state }) => !holdsSale && state.theme?.id);
  const language = useGlobalStore(({ state }) => state.language);
  return (
    <Boundary>
      <Fragment key={`${theme} ${language}`}>{children}</Fragment>
    </Boundary>
  );
}

class Boundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  componentDidCatch = reportError;

  render() {
    if (!this.state.failed) return this.props.children;
    const retry = <Button label="Try again" onPress={() => this.setState({ failed: false })} />;
    return (
      <View style={styles.failed}>
        <EmptyState icon="alert-triangle" title="Something went wrong" action={retry} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ failed: { flex: 1, justifyContent: 'center' } });
