import { Component, type ReactNode } from 'react';
import { captureException } from '../../../platform/tracing';

interface ErrorBoundaryProps {
  /** Says on the console whose error it is. */
  title: string;
  /** What stands in for the children until they are drawn anew. */
  fallback(error: unknown, onReset: () => void): ReactNode;
  children: ReactNode;
}

/** Keeps the failures of what it holds from the rest of the screen. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failure?: { error: unknown } }> {
  override state: { failure?: { error: unknown } } = {};

  static getDerivedStateFromError(error: unknown) {
    return { failure: { error } };
  }

  override componentDidCatch(error: unknown) {
    console.error(this.props.title, error);
    captureException(error);
  }

  private readonly reset = () => this.setState({ failure: undefined });

  override render() {
    const { fallback, children } = this.props;
    const { failure } = this.state;
    return failure ? fallback(failure.error, this.reset) : children;
  }
}
