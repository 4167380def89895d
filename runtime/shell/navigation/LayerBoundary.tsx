import { Component, type ReactNode } from 'react';
import { captureException } from '../../../platform/tracing';
import { ErrorScreen } from './ErrorScreen';

interface BoundaryProps {
  goBack(): boolean;
  children: ReactNode;
}

/** Keeps an error in one screen from the rest of the app. */
export class LayerBoundary extends Component<BoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown) {
    console.error('A screen could not be drawn:', error);
    captureException(error);
  }

  /** The first screen is drawn once more. */
  private readonly leave = () => {
    if (!this.props.goBack()) this.setState({ failed: false });
  };

  override render() {
    if (!this.state.failed) return this.props.children;
    return <ErrorScreen message="Something went wrong. Tap to go back." onPress={this.leave} />;
  }
}
