import {Component, type ReactNode} from 'react';
import {reportError} from '@/platform/services/crashReports';

type DrawingBoundaryProps = {
  children: ReactNode;
  /** What shows instead of children that have failed. `retry` mounts them afresh. */
  fallback?: (retry: () => void) => ReactNode;
  onFailure?: () => void;
};

/** Reports an error in drawing and keeps it from the rest of the app, which React would otherwise end. */
export class DrawingBoundary extends Component<DrawingBoundaryProps, {hasFailed: boolean}> {
  static getDerivedStateFromError = () => ({hasFailed: true});

  state = {hasFailed: false};

  componentDidCatch(error: unknown) {
    reportError(error);
    this.props.onFailure?.();
  }

  render() {
    const {children, fallback} = this.props;
    return this.state.hasFailed ? fallback?.(() => this.setState({hasFailed: false})) : children;
  }
}
