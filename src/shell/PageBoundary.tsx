import { useQueryClient } from '@tanstack/react-query';
import { Component, type ReactNode } from 'react';
import { reportError } from '@/platform/net/reportError';
import { CrashedPage } from './CrashedPage';

/** Keeps an error within the page that threw it: the rest of the app goes on. */
export class PageBoundary extends Component<{ children: ReactNode }, { crashed: boolean; error: unknown }> {
  state = { crashed: false, error: undefined };

  static getDerivedStateFromError = (error: unknown) => ({ crashed: true, error });

  componentDidCatch = reportError;

  render() {
    const { crashed, error } = this.state;
    return crashed ? <Crashed error={error} onRetry={() => this.setState({ crashed: false })} /> : this.props.children;
  }
}

function Crashed({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  const cache = useQueryClient();
  const retry = async () => {
    // What the page was given may be what it failed on: it asks for it again.
    cache.removeQueries({ type: 'inactive' });
    onRetry();
  };
  return <CrashedPage error={error} retry={retry} />;
}
