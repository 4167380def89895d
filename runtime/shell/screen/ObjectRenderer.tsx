import { memo, useMemo } from 'react';
import type { StateContext } from '../../bindings/context';
import { getObjectBinding } from '../../bindings/evaluation';
import { normalizeAttributes } from '../../branding/styles';
import { useEvaluated, useShown } from '../../components/bound-value';
import { useServices } from '../../context/services';
import { getPushId } from '../../layout/push-id';
import { ResponsiveComponent } from '../../layout/ResponsiveComponent';
import { getVisibilityBinding, getVisible } from '../../layout/visibility';
import type {
  AppObject,
  Attributes,
  BaseProps,
  Branding,
  LayoutNode,
  RendererSettings,
} from '../../types';
import { getObjectClass } from './object-classes';

interface BoundState {
  bindingData?: unknown;
  visible?: boolean;
}

/** Draws one object of a layout tree, with its bound value and its visibility as the store has them. */
const WrappedObjectRenderer = memo(function WrappedObjectRenderer(settings: RendererSettings) {
  return <ObjectRenderer {...settings} {...useBoundState(settings)} />;
});

const hasCondition = (object: LayoutNode): boolean =>
  Boolean(getVisibilityBinding(object) || object.attributes?.deviceVisibility);

/** Most objects don't: by themselves they stay as they are. */
const followsStore = (object: LayoutNode): boolean =>
  Boolean(object.dataBinding) || hasCondition(object);

export function useBoundState({
  object,
  listItemId,
  pushId = object.id,
}: RendererSettings): BoundState {
  const [getBindingData, isVisible] = useMemo(() => {
    const hasBinding = Boolean(object.dataBinding);
    const isConditional = hasCondition(object);
    return [
      (context: StateContext) => (hasBinding ? getObjectBinding(object, context) : undefined),
      (context: StateContext) => !isConditional || getVisible(object, context),
    ];
  }, [object]);
  return {
    bindingData: useShown(pushId, getBindingData, listItemId),
    visible: useEvaluated(isVisible, listItemId) ?? false,
  };
}

/** The renderer without the store: whoever draws rows hands over the bound value. */
export const ObjectRenderer = memo(function ObjectRenderer({
  visible = true,
  ...settings
}: RendererSettings & BoundState) {
  const { object, pushId = object.id, isPlaced } = settings;
  const app = useServices().getApp();
  const isShown = visible && object.hidden !== true;
  const draw = (drawn: LayoutNode) => drawContent({ ...settings, pushId, object: drawn }, app);
  if (isPlaced) {
    return <ResponsiveComponent object={object} pushId={pushId} visible={isShown} draw={draw} />;
  }
  return isShown ? draw(object) : null;
});

function drawContent(settings: RendererSettings & BoundState, app: AppObject) {
  const { object } = settings;
  const ObjectClass = getObjectClass(object);
  if (!ObjectClass) return null;

  resolveTokens(object, app.branding);
  const renderChildren: BaseProps['renderChildren'] = (children, item) =>
    drawChildren(settings, children, item?.id);

  return (
    <ObjectClass
      {...settings}
      app={app}
      renderChildren={renderChildren}
      renderObject={(changes) => drawRelated(settings, changes)}
    >
      {object.children && renderChildren(object.children)}
    </ObjectClass>
  );
}

const withoutTokens = new WeakSet<Attributes>();

/** Colours and fonts take the place of their tokens in the definition itself, once and for all. */
function resolveTokens(object: LayoutNode, branding?: Branding): void {
  object.attributes ??= {};
  if (withoutTokens.has(object.attributes)) return;
  normalizeAttributes(object.attributes, branding);
  withoutTokens.add(object.attributes);
}

function drawObject(key: string, settings: RendererSettings) {
  const Renderer = followsStore(settings.object) ? WrappedObjectRenderer : ObjectRenderer;
  return <Renderer {...settings} key={key} />;
}

function drawChildren(
  parent: RendererSettings,
  children: LayoutNode[],
  itemId: string | number | undefined,
) {
  if (children.some((child) => !child)) {
    console.log('--------> INFO:', parent.object);
    throw new Error('ENCOUNTERED NULL CHILD!');
  }
  const { listItemId, pushId: parentPushId = parent.object.id, isPlaced } = parent;
  return children.map((object) => {
    const pushId = getPushId(listItemId, object.id, itemId, parentPushId);
    return drawObject(pushId, { listItemId: listItemId ?? itemId, object, pushId, isPlaced });
  });
}

function drawRelated(
  parent: RendererSettings,
  settings: Partial<RendererSettings> & { object: LayoutNode },
) {
  const { listItemId, pushId } = parent;
  return drawObject(settings.object.id, {
    listItemId,
    pushId: getPushId(listItemId, settings.object.id, undefined, pushId),
    ...settings,
  });
}

/** Draws objects one after the other. */
export const MultipleObjectRenderer = memo(function MultipleObjectRenderer({
  objects,
  isPlaced,
}: {
  objects: LayoutNode[];
  isPlaced?: boolean;
}) {
  return objects.map((object) => drawObject(object.id, { object, isPlaced }));
});
