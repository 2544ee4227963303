import { Component, type ReactNode } from 'react';
import { reportError } from '../analytics/SentryProvider';

interface Props {
  children: ReactNode;
  onFail: () => void;
}

/** Reports and closes a dialog that fails to render, so that the app behind it keeps working. */
export class DialogBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error, 'dialog');
    this.props.onFail();
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
