import { useQueryClient } from '@tanstack/react-query';
import { Component, type ReactNode } from 'react';
import { reportError } from '@/platform/net/reportError';
import { CrashedPage } from './CrashedPage';

/** Catches the error of a page, so that the rest of the app still works. */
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
    // The cached data may be the cause of the error, so the page must load new data.
    cache.removeQueries({ type: 'inactive' });
    onRetry();
  };
  return <CrashedPage error={error} retry={retry} />;
}
