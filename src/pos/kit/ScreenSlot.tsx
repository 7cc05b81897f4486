import { Component, Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { reportError } from '@/platform/net/reportError';
import { useGlobalStore } from '@/pos/data/globalState';

type Props = {
  children: ReactNode;
  /** Set this for a page with an open order. Otherwise, a new theme would remount the page, and its state would be lost. */
  holdsSale?: boolean;
};

/**
 * Holds one screen. Screens read the theme and the texts only while they render, so the slot remounts its screen if the
 * theme or the language changes. An error in the screen does not affect the rest of the till.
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
