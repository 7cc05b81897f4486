import { Component, type ReactNode } from 'react';
import { reportError } from '@/platform/reportError';
import { CrashedPage } from './CrashedPage';

/** Keeps an error within the page that threw it: the rest of the app goes on. */
export class PageBoundary extends Component<{ children: ReactNode }, { crashed: boolean }> {
  state = { crashed: false };

  static getDerivedStateFromError = () => ({ crashed: true });

  componentDidCatch = reportError;

  render() {
    return this.state.crashed ? <CrashedPage retry={async () => this.setState({ crashed: false })} /> : this.props.children;
  }
}
