// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { pictureHeight } from '../list/picture-height';
import { ImageList } from './ImageList';
import type { ImageListItem } from './image-list-item';

/**
 * Ids start at 1. Without a title, a cell is named by its position, such as "Picture 1".
 */
const photos = (count: number, look: Partial<ImageListItem> = {}): ImageListItem[] =>
  Array.from({ length: count }, (_, index) => ({ id: index + 1, ...look }));

it('fills the lines of its grid from the left', async () => {
  const { find } = await draw(<ImageList _width={322} columnCount={2} items={photos(5)} />);
  const cells = find('listitem');
  expect(cells.map((cell) => cell.style.width)).toEqual(Array(5).fill('161px'));
  // Cells of one line share a parent, and a `Set` keeps the order of insertion, so the lines are
  // counted from the top. The last has one cell, still 161 wide, half of 322.
  const lines = new Set(cells.map((cell) => cell.parentElement));
  expect([...lines].map((line) => line?.children.length)).toEqual([2, 2, 1]);
});

// Portrait is 1.5 × 161 = 241.5. Landscape is two thirds, 107.33, expected as 107. No shape counts
// as square.
it.each([
  ['square', 161],
  ['portrait', 241.5],
  ['landscape', 107],
  [undefined, 161],
])('cuts pictures to the shape "%s"', (shape, height) => {
  expect(pictureHeight(shape, 161)).toBe(height);
});

it("runs the picture's action or that of the icon in its corner, never both", async () => {
  const [open, remove] = [pendingAction(), pendingAction()];
  const look = {
    onPress: open.action,
    iconButton: { enabled: true, icon: 'close', onPress: remove.action },
  };
  const { tap } = await draw(<ImageList _width={322} items={photos(2, look)} />);
  // The name joins the icon's label with the picture it acts for.
  await tap('button', 'Close, Picture 1');
  expect([open.calls.length, remove.calls.length]).toEqual([0, 1]);
  await tap('button', 'Picture 2');
  expect([open.calls.length, remove.calls.length]).toEqual([1, 1]);
});

it('takes the text "false" for a title that is on: dark at its edge, though it has no text', async () => {
  const title = { enabled: 'false', backgroundEffect: 'gradient', text: '', subtitle: '' };
  const drawn = await draw(<ImageList _width={322} items={photos(1, { title })} />);
  // This colour is the darkest stop of the cell's gradient; a title that is off would leave clear
  // stops.
  expect(drawn.page.innerHTML).toContain('rgba(0,0,0,.8)');
});
