// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { ratingIcons } from './rating-icons';
import { StarRating } from './StarRating';

const hearts = { iconType: 'custom', setIcon: 'on', unsetIcon: 'off' };

it.each([
  [0, 'border border border border border', 'off off off off off'],
  [2.5, 'full full half border border', 'on on on off off'],
  [3.4, 'full full full half border', 'on on on off off'],
  [3.6, 'full full full full border', 'on on on on off'],
  [7, 'full full full full full', 'on on on on on'],
])('draws a rating of %d', (rating, stars, custom) => {
  const names = ratingIcons(rating, { iconType: 'star' }).map(({ name }) =>
    name === 'star' ? 'full' : name.replace('star-', ''),
  );
  expect(names.join(' ')).toBe(stars);
  expect(
    ratingIcons(rating, hearts)
      .map(({ name }) => name)
      .join(' '),
  ).toBe(custom);
});

it('shows a tapped rating before it is stored, and the stored one again if it is refused', async () => {
  const write = pendingAction();
  const action = vi.fn(async () => true);
  const { find, tap } = await draw(
    <StarRating
      editable
      ratingEditable={{ value: { value: 4 }, onChange: write.action }}
      action={action}
    />,
  );
  const chosen = () =>
    find('radio').findIndex(
      (star) => star.ariaChecked === 'true' || star.getAttribute('aria-checked') === 'true',
    ) + 1;
  expect(chosen()).toBe(4);
  await tap('radio', '3 of 5');
  expect(chosen()).toBe(3);
  expect(write.calls).toEqual([[3]]);
  expect(action).toHaveBeenCalledWith(3);
  await write.end(false);
  expect(chosen()).toBe(4);
});
