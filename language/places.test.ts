/*
 * Checks how a screen placed by position turns the places of its design into measured attributes
 * and drawn layouts. One page, built as the module loads, serves four of the tests, so a changed
 * number in it shifts what several of them expect. The other two tests build small screens of
 * their own. Objects are picked by their order inside the wrapper that holds the body or the fixed
 * layer.
 */
import { expect, it } from 'vitest';
import type { LayoutNode } from '../runtime/types';
import { card, label } from './objects';
import { at, placedScreen } from './placed-screen';

const page = placedScreen(
  { id: 'page', name: 'Page' },
  {
    body: [
      at({ top: 20, left: 16, right: 16, height: 24 }, label('Next stops')),
      at(
        { top: 60, left: 16, width: 340, height: 100 },
        card([
          at({ top: 16, left: '10%', width: '50%', height: 24 }, label('Old Town')),
          at({ bottom: 10, right: 16, width: 60, height: 20 }, label('Open')),
        ]),
        { tablet: { top: 20, left: '50%', right: 16, height: 140 } },
      ),
    ],
    fixed: [at({ bottom: 0, left: 0, width: '100%', height: 67 }, card([]))],
  },
);
const [title, stop] = page.layout.body[0].children as LayoutNode[];
const [name, state] = stop.children as LayoutNode[];

it('knows where the objects of the design stand, in their parents', () => {
  // The width is what both margins leave of the 375 points of the default phone: 375 - 16 - 16 =
  // 343.
  expect(title.attributes).toMatchObject({ x: 16, y: 20, adjustedY: 20, width: 343, height: 24 });
  expect(name.attributes).toMatchObject({ x: 34, width: 170 });
  // Hangs from the right and the bottom of a card of 340 by 100: 340 - 60 - 16 = 264 and 100 - 20
  // - 10 = 70.
  expect(state.attributes).toMatchObject({ x: 264, y: 70, height: 20 });
  expect(stop.attributes).toMatchObject({ height: 100, paddingBottom: 10 });
});

it('leaves to the screen what the design does not say', () => {
  const { layout } = placedScreen(
    { id: 'page', name: 'Page' },
    { body: [at({ top: 20, right: 16 }, label('Open')), at({ top: 60, left: 16 }, card([]))] },
  );
  const [state, stop] = layout.body[0].children as LayoutNode[];
  // Without a width, x is the point it hangs from: 375 - 16 = 359.
  expect(state.attributes).toMatchObject({ x: 359, y: 20 });
  for (const { attributes } of [state, stop]) {
    expect(attributes).not.toHaveProperty('width');
    expect(attributes).not.toHaveProperty('height');
  }
});

it('takes parts of the screen for those of the design in a body, which grows, and no others', () => {
  const photo = at({ top: 0, height: '100%' }, card([]));
  const { layout } = placedScreen(
    { id: 'page', name: 'Page' },
    {
      height: 600,
      body: [
        at(
          { top: '50%', height: '20%' },
          card([photo, at({ top: 16, height: 24 }, label('Open'))]),
        ),
        at({ top: 90, bottom: 10 }, card([])),
        at({ top: 20 }, card([photo])),
      ],
    },
  );
  const [half, rest, free] = layout.body[0].children as LayoutNode[];
  // Half of 600 is 300, and a fifth is 120. The photo fills the card and does not count as
  // content, so the padding runs from the end of the label: 120 - (16 + 24) = 80.
  expect(half).toMatchObject({
    layout: { height: 120 },
    attributes: { y: 300, paddingBottom: 80 },
  });
  expect(half.children?.[0]).toMatchObject({
    layout: { height: '100%' },
    attributes: { height: 120 },
  });
  expect(rest.layout).toMatchObject({ top: 90, height: 500 });
  expect(rest.layout?.bottom).toBeUndefined();
  expect(free.children?.[0].attributes).not.toHaveProperty('height');
});

it('ends a bar at the bottom where the screen ends', () => {
  const [bar] = page.layout.fixed[0].children as LayoutNode[];
  expect(page.height).toBe(bar.attributes?.y + bar.attributes?.height);
});

it('measures all objects in the width of a device on which some have places of their own', () => {
  expect(stop.attributes?.shared).toEqual({ tablet: false });
  // The width of 768 gives 384 for the half, and 768 - 384 - 16 = 368.
  expect(stop.tablet?.attributes).toMatchObject({ x: 384, y: 20, width: 368, height: 140 });
  expect(title.tablet?.attributes).toMatchObject({ x: 16, width: 736 });
  expect(title).not.toHaveProperty('desktop');
});

it('lets texts be as high as they get, and draws cards as high as they are', () => {
  // The height of 24 stays in the attributes alone.
  expect(title.layout).toEqual({ top: 20, left: 16, right: 16 });
  expect(stop.layout).toMatchObject({ height: 100 });
});
