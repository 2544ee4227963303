import { Component, type ReactNode } from 'react';
import { hideSplashScreen } from '@/device/splash';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { Trouble } from './Trouble';

interface Props {
  children?: ReactNode;
  /** Called before the children are drawn anew. */
  onRetry?: () => void;
}

/** A failure while drawing takes away only what is in here. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error, 'drawing');
    // The first view may be what failed.
    hideSplashScreen();
  }

  retry = () => {
    this.props.onRetry?.();
    this.setState({ hasFailed: false });
  };

  override render() {
    return this.state.hasFailed ? <Trouble onRetry={this.retry} /> : this.props.children;
  }
}
