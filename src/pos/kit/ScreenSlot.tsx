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

/** Remounts its screen if the theme or the language changes, because screens read them only while they render. */
export function ScreenSlot({ children, holdsSale }: Props) {
  const theme = useGlobalStore(({ state }) => !holdsSale && state.theme?.id);
  const language = useGlobalStore(({ state }) => state.language);
  return (
    <ErrorBoundary>
      <Fragment key={`${theme} ${language}`}>{children}</Fragment>
    </ErrorBoundary>
  );
}

class ErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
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
