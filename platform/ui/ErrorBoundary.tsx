import { Component, type ReactNode } from 'react';
import { hideSplashScreen } from '@/device/splash';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { ErrorView } from './ErrorView';

interface Props {
  children?: ReactNode;
  /** Called before the children are rendered again. */
  onRetry?: () => void;
}

/** Limits a rendering error to its children. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error, 'drawing');
    // The error may have occurred in the first view, which would have hidden the splash screen.
    hideSplashScreen();
  }

  retry = () => {
    this.props.onRetry?.();
    this.setState({ hasFailed: false });
  };

  override render() {
    return this.state.hasFailed ? <ErrorView onRetry={this.retry} /> : this.props.children;
  }
}
