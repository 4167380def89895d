/*
 * Wraps the component of an object in an ErrorBoundary, so that an error thrown while it draws
 * puts an ErrorBox in the object's own layout box. A press on that box resets the boundary, which
 * then tries to draw the object again.
 */
import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { BaseProps } from '../../types';
import { splitLayout } from '../object-styles';
import { ErrorBoundary } from './ErrorBoundary';
import { ErrorBox } from './ErrorBoxes';

/** An error of a built-in object costs no more than the object's own place. */
export function guarded(ObjectClass: ComponentType<BaseProps>): ComponentType<BaseProps> {
  return function Guarded(props) {
    const { type, layout } = props.object;
    return (
      <ErrorBoundary
        title="Object Error:"
        fallback={(error, onReset) => (
          <View style={splitLayout(layout).box}>
            <ErrorBox name={type} reason={textOf(error)} onReset={onReset} />
          </View>
        )}
      >
        <ObjectClass {...props} />
      </ErrorBoundary>
    );
  };
}

/**
 * Any value can be thrown, not just an Error: a thrown text is shown as it is, and undefined as
 * the word "undefined".
 */
const textOf = (error: unknown) => (error instanceof Error ? error.message : String(error));
