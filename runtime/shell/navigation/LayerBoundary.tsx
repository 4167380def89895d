import { Component, type ReactNode } from 'react';
import { captureException } from '../../../platform/tracing';
import type { Route } from '../../types';
import { ErrorScreen } from './ErrorScreen';

interface BoundaryProps {
  route?: Route;
  goBack(): boolean;
  children: ReactNode;
}

interface BoundaryState {
  failed: boolean;
  route?: Route;
}

/** Keeps an error in one screen from the rest of the app. The next route starts clean. */
export class LayerBoundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { failed: false, route: this.props.route };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  static getDerivedStateFromProps({ route }: BoundaryProps, state: BoundaryState) {
    return route === state.route ? null : { failed: false, route };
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
