import { Component, type ReactNode } from 'react';
import { captureException } from '../../../platform/tracing';
import { ErrorScreen } from './ErrorScreen';

interface BoundaryProps {
  /** Absent where nothing but the start lies below, which leads on only once. */
  goBack?(): void;
  /** Opens the first screen in place of all others. */
  startAnew(): void;
  children: ReactNode;
}

/** Keeps an error in one screen from the rest of the app. */
export class LayerBoundary extends Component<BoundaryProps, { failed: boolean }> {
  override state = { failed: false };
  private hasTriedAgain = false;

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown) {
    console.error('A screen could not be drawn:', error);
    captureException(error);
  }

  private readonly leave = () => {
    const { goBack, startAnew } = this.props;
    if (goBack) goBack();
    else if (this.hasTriedAgain) startAnew();
    else {
      this.hasTriedAgain = true;
      this.setState({ failed: false });
    }
  };

  override render() {
    if (!this.state.failed) return this.props.children;
    return <ErrorScreen message="Something went wrong. Tap to go back." onPress={this.leave} />;
  }
}
