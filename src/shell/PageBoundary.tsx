import { useQueryClient } from '@tanstack/react-query';
import { Component, type ReactNode } from 'react';
import { reportError } from '@/platform/reportError';
import { CrashedPage } from './CrashedPage';

/** Keeps an error within the page that threw it: the rest of the app goes on. */
export class PageBoundary extends Component<{ children: ReactNode }, { crashed: boolean }> {
  state = { crashed: false };

  static getDerivedStateFromError = () => ({ crashed: true });

  componentDidCatch = reportError;

  render() {
    return this.state.crashed ? <Crashed onRetry={() => this.setState({ crashed: false })} /> : this.props.children;
  }
}

function Crashed({ onRetry }: { onRetry: () => void }) {
  const cache = useQueryClient();
  const retry = async () => {
    // What the page was given may be what it failed on: it asks for it again.
    cache.removeQueries({ type: 'inactive' });
    onRetry();
  };
  return <CrashedPage retry={retry} />;
}
