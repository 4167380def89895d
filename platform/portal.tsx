import {
  createContext,
  Fragment,
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useMemo,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';

type Show = (id: string, content: ReactNode | null) => void;

const PortalContext = createContext<Show>(() => {});

/** Holds a layer above everything else, into which components further down can draw. */
export function PortalHost({ children }: { children: ReactNode }) {
  const [contents, setContents] = useState<ReadonlyMap<string, ReactNode>>(new Map());
  const show = useMemo<Show>(
    () => (id, content) =>
      setContents((before) => {
        const after = new Map(before);
        if (content === null) after.delete(id);
        else after.set(id, content);
        return after;
      }),
    [],
  );

  return (
    <PortalContext.Provider value={show}>
      {children}
      {contents.size > 0 && (
        <View style={[StyleSheet.absoluteFill, { pointerEvents: 'box-none' }]}>
          {[...contents].map(([id, content]) => (
            <Fragment key={id}>{content}</Fragment>
          ))}
        </View>
      )}
    </PortalContext.Provider>
  );
}

/**
 * Draws its children in the host's layer for as long as it is mounted. React contexts of this place do
 * not reach there: what the children need of them must be provided again inside.
 */
export function Portal({ children }: { children: ReactNode }) {
  const show = useContext(PortalContext);
  const id = useId();
  useEffect(() => show(id, children), [show, id, children]);
  useEffect(() => () => show(id, null), [show, id]);
  return null;
}
