// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { CardList } from './CardList';

it('shows the parts that are on, and runs the action of what was tapped', async () => {
  const [open, call] = [pendingAction(), pendingAction()];
  const { page, tap } = await draw(
    <CardList
      _width={343}
      items={[
        {
          id: 1,
          onPress: open.action,
          title: { enabled: 'true', text: 'Smoke' },
          subtitle: { enabled: true, text: 'Barbecue' },
          body: { enabled: false, text: 'Lorem ipsum' },
          media: { enabled: false },
          button1: { enabled: true, text: 'Call', onPress: call.action },
          icon1: { enabled: false, icon: 'share' },
        },
      ]}
    />,
  );
  expect(page.textContent).toBe('SmokeBarbecueCall');
  await tap('button', 'Call');
  expect([open.calls.length, call.calls.length]).toEqual([0, 1]);
  await tap('button', 'SmokeBarbecue');
  expect([open.calls.length, call.calls.length]).toEqual([1, 1]);
});

it('puts the cards into columns in turns when their heights differ', async () => {
  const items = [1, 2, 3].map((id) => ({ id, title: { enabled: true, text: `${id}` } }));
  const { find, redraw } = await draw(<CardList _width={343} items={items} />);
  expect(find('list').map((column) => column.textContent)).toEqual(['13', '2']);
  await redraw(<CardList _width={343} items={items} cardLayout="grid" />);
  expect(find('list').map((grid) => grid.textContent)).toEqual(['123']);
});

it.each([0, -1, 2.5, '2', null])('keeps every card in %s columns', async (columnCount) => {
  const items = [1, 2, 3].map((id) => ({ id, title: { enabled: true, text: `${id}` } }));
  const { page } = await draw(
    <CardList _width={343} items={items} columnCount={columnCount as number} />,
  );
  expect([...(page.textContent ?? '')].sort().join('')).toBe('123');
});
