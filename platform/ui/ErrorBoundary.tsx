import { Component, type ReactNode } from 'react';
import { hideSplashScreen } from '@/device/splash';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { ErrorView } from './ErrorView';

interface Props {
  children?: ReactNode;
  /** Called before the children are rendered again. */
  onRetry?: () => void;
}

/** If its children fail to render, shows an error with a retry button in their place. The rest of the app goes on. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error, 'drawing');
    // Normally the app's first view hides the splash screen, but that may be what has failed.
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
