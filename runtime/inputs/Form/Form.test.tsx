// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setPlatformName } from '../../../platform/platform-name';
import { DEBOUNCE_TIME } from '../../constants';
import { link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { fakeJWT, loadSuccess } from '../../store/auth';
import { getInputsOf, setValues } from '../../store/form-inputs';
import type { Binding, LayoutNode, Source } from '../../types';
import { pass, typeInto } from '../fixtures/type-into';
import type { FieldDefinition, FormDefinition } from './form-definition';

interface Reply {
  status: number;
  body?: unknown;
}

/** What the service says to a check of the values, and to the write or the login itself. */
const service: Record<'read' | 'check' | 'write', Reply> = {
  read: { status: 200 },
  check: { status: 200 },
  write: { status: 200 },
};
/**
 * Holds the requests under /databases that are not GETs, in the order they were sent. The array is
 * emptied, not replaced, so that the stub and the tests go on sharing it.
 */
const requests: [line: string, body?: unknown][] = [];

beforeEach(() => {
  vi.useFakeTimers();
  for (const method of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  requests.length = 0;
  service.check = { status: 200 };
  service.read = { status: 200 };
  // One body serves every kind of write: the id stands for a created record, the token for what a
  // session answers with.
  service.write = { status: 200, body: { id: 7, token: fakeJWT({ userId: 7 }) } };
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    // Whatever else the app fetches gets an empty object and is not recorded, so that tests can
    // compare the whole list of requests.
    if (!url.startsWith('/databases')) return new Response('{}');
    if (method === 'GET') return new Response('{}', { status: service.read.status });
    // The query is cut off below, so the prefix is what tells a check from the write to the same
    // path: a POST to /databases/db/tables/users with validateMode in its query is noted as "check
    // POST tables/users".
    const isCheck = url.includes('validateMode');
    const path = url.split('?')[0].replace('/databases/db/', '');
    requests.push([`${isCheck ? 'check ' : ''}${method} ${path}`, JSON.parse(String(body))]);
    const reply = isCheck ? service.check : service.write;
    return new Response(JSON.stringify(reply.body ?? {}), { status: reply.status });
  });
});
afterEach(async () => {
  // An alert would wait for its answer in the next test.
  await act(async () => {
    document.querySelector<HTMLElement>('[role="alertdialog"] [role="button"]')?.click();
  });
  setPlatformName(undefined);
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const email: FieldDefinition = {
  fieldId: 'email',
  type: 'text',
  label: 'Email',
  requiredText: 'Who are you?',
};
const password: FieldDefinition = { fieldId: 'password', type: 'password', label: 'Password' };
const truck: FieldDefinition = {
  fieldId: 'truck',
  type: 'text',
  label: 'Truck',
  required: true,
  requiredText: 'Name it.',
};

/**
 * The signed-in user's own record. As a form's reference it makes an update form, because it is
 * none of the words "new", "signup" and "login".
 */
const ME: Source = {
  type: 'data',
  datasourceId: 'db',
  tableId: 'users',
  dataType: 'object',
  selector: { type: 'CURRENT_USER_SELECTOR' },
};

/**
 * The truck is also a visible field in most of these tests. Expecting the typed "Taco" in what is
 * written, not "hidden", proves that a visible value wins over a hidden one of the same name.
 */
const HIDDEN: FormDefinition['hiddenFields'] = [
  { fieldId: 'vendor', value: true },
  { fieldId: 'truck', value: 'hidden' },
];

/**
 * Builds a form whose button refers to the action "next" by its id. That action leads to the
 * screen "done", so the text "Done" tells a test that the write went through and that the
 * follow-up action ran.
 */
function form(
  reference: FormDefinition['reference'],
  fields: FieldDefinition[],
  hiddenFields = HIDDEN,
): LayoutNode {
  const definition: FormDefinition = {
    reference,
    fields,
    hiddenFields,
    collection: { datasourceId: 'db', tableId: 'users' },
    submitButton: { text: 'SEND', action: { type: 'actionRef', actionId: 'next' } },
  };
  return {
    id: 'form',
    type: 'form',
    attributes: definition,
    dataBinding: { type: 'binding', source: reference },
    actions: {
      next: { actions: [{ id: 'go', actionType: 'navigate', options: { target: 'done' } }] },
    },
  };
}

/**
 * Signs user 1 in and, if a record is given, delivers it before the form is opened, so that the
 * form finds it at once. Without a record the form opens while its data are still outstanding, and
 * the test can call receive later to let them arrive.
 */
async function openForm(
  reference: FormDefinition['reference'],
  fields: FieldDefinition[],
  me?: object,
  hiddenFields = HIDDEN,
) {
  const app = await openApp([
    screen('home', link('edit')),
    screen('edit', form(reference, fields, hiddenFields)),
    screen('done', { id: 'done', type: 'label', attributes: { text: 'Done' } }),
  ]);
  // Puts the record into the store as a finished fetch would. Its id of 1 has to match the userId
  // in the token, or the current user's selector would not find it.
  const receive = (record: object) =>
    act(async () => {
      app.store.dispatch({
        type: 'FETCH_COLLECTION_FULFILLED',
        payload: { data: [{ id: 1, ...record }] },
        meta: { datasourceId: 'db', tableId: 'users' },
      });
    });
  await act(async () => void app.store.dispatch(loadSuccess('db', fakeJWT({ userId: 1 }))));
  if (me) await receive(me);
  await app.tap('to edit');

  const input = (label: string) =>
    app.page.querySelector(`input[aria-label="${label}"]`) as HTMLInputElement;
  return {
    ...app,
    receive,
    input,
    inputs: () => getInputsOf(app.store.getState(), openingOf('edit')).values,
    submit: async (taps = 1) => {
      // The form draws its submit button after all its fields, so it is the last button on the top
      // screen. The taps below follow without a pause, which means that a second one comes before
      // any answer to the first.
      const button = [...app.top().querySelectorAll<HTMLElement>('[role="button"]')].at(-1);
      await act(async () => {
        for (let tap = 0; tap < taps; tap += 1) button?.click();
      });
      await pass(10 * DEBOUNCE_TIME);
    },
  };
}

describe('a submission', () => {
  const account = { email: 'ada@plates.example', password: 'secret' };
  const values = { vendor: true, truck: 'Taco', ...account };
  // The check carries only what the visible fields hold, whereas the writes add the hidden values:
  // vendor is true in them, though nobody typed it. A sign-up sends the same values twice, first
  // to create the user and then to open the session.
  it.each<[string, FormDefinition['reference'], typeof requests]>([
    ['creates a record', 'new', [['POST tables/users', values]]],
    [
      'signs somebody up, then in',
      'signup',
      [
        ['POST tables/users', values],
        ['POST sessions', values],
      ],
    ],
  ])('%s; who comes back finds an empty form', async (_, reference, writes) => {
    const { input, submit, text, inputs, goBack } = await openForm(reference, [
      truck,
      email,
      password,
    ]);
    await typeInto(input('Truck'), 'Taco');
    await typeInto(input('Email'), account.email);
    await typeInto(input('Password'), account.password);
    // Two quick taps must lead to one check and one set of writes; a second submission would
    // create the record twice.
    await submit(2);
    expect(requests).toEqual([
      ['check POST tables/users', { truck: 'Taco', ...account }],
      ...writes,
    ]);
    expect(text()).toBe('Done');
    await goBack();
    expect(input('Truck').value).toBe('');
    // The store is asked as well as the input, since values left under this opening, the password
    // among them, would fill the form again.
    expect(inputs()).toEqual({});
  });

  it('signs in without asking for a check', async () => {
    const { input, submit, text } = await openForm('login', [email, password]);
    await typeInto(input('Email'), account.email);
    await typeInto(input('Password'), account.password);
    await submit(2);
    // The hidden fields are part of this form too, yet a login sends nothing but what was typed.
    expect(requests).toEqual([['POST sessions', account]]);
    expect(text()).toBe('Done');
  });

  it('changes the record, whose form shows what was sent when people come back', async () => {
    const { input, submit, text, goBack } = await openForm(ME, [truck], { truck: 'Taco' });
    await typeInto(input('Truck'), 'Tacos');
    await submit();
    const changes = { vendor: true, truck: 'Tacos' };
    // The record's id goes into the path, and both requests are PUTs. As with new records, the
    // hidden vendor joins only the write.
    expect(requests).toEqual([
      ['check PUT tables/users/1', { truck: 'Tacos' }],
      ['PUT tables/users/1', changes],
    ]);
    expect(text()).toBe('Done');
    await goBack();
    expect(input('Truck').value).toBe('Tacos');
  });

  it.each<FormDefinition['reference']>(['new', 'signup', 'login', ME])(
    'that is refused keeps what was typed: %o',
    async (reference) => {
      service.write = { status: 403 };
      // The record matters to the update form alone: without it the submission would stop before
      // the write, and the refusal would never be met.
      const { input, submit, text } = await openForm(reference, [email], { truck: 'Taco' });
      await typeInto(input('Email'), account.email);
      await submit();
      expect(text()).not.toBe('Done');
      expect(input('Email').value).toBe(account.email);
    },
  );
});

it('waits for the records that its hidden values read, and sends nothing without them', async () => {
  const own = (fieldId: string): Binding => ({
    type: 'binding',
    source: { type: 'field', fieldId, source: ME },
  });
  // Both hidden values depend on the user's record. With 2 posts the formula gives 2 + 1 = 3, and
  // the list around the cuisine is joined to one text, "Mexican".
  const posts = own('posts');
  const next: Source = { type: 'formula', formula: [posts], parsedFormula: ['sum', posts, 1] };
  const hidden = [
    { fieldId: 'cuisine', value: ['', own('cuisine'), ''] },
    { fieldId: 'number', value: next },
  ];
  const { input, submit, receive, store } = await openForm('new', [truck], undefined, hidden);
  await typeInto(input('Truck'), 'Taco');
  service.read = { status: 503 };
  await submit();
  expect(requests).toEqual([]);
  // The submission is still waiting for the record up to here. Once this time has passed it has
  // given up: there is a toast, nothing was sent, and the typed text is still in place.
  await act(() => vi.advanceTimersByTimeAsync(15_000));
  expect(store.getState().toasts.toast?.body).toBe('Action Cannot Be Completed');
  expect(input('Truck').value).toBe('Taco');

  // This submission begins while the record is still missing, and reads go on failing. Only the
  // record received on the next line lets it continue, so the write shows that waiting resumes by
  // itself.
  await submit();
  await receive({ cuisine: 'Mexican', posts: 2 });
  await act(() => vi.advanceTimersByTimeAsync(15_000));
  const written = { truck: 'Taco', cuisine: 'Mexican', number: 3 };
  expect(requests.at(-1)).toEqual(['POST tables/users', written]);
});

it('takes an address for its own only if its first try has sent it', async () => {
  const { input, submit, text } = await openForm('signup', [email]);
  const send = async (address: string) => {
    await typeInto(input('Email'), address);
    await submit();
  };
  const done = service.write;
  // The first write fails after it has carried ada's address, so the account may exist all the
  // same. From then on the check calls every address taken. For eve that counts, as no write ever
  // carried that address; "ada" alone is no address and goes no further; ada's full address is let
  // through despite the check, and the sign-up ends at "Done".
  service.write = { status: 500 };
  await send('ada@plates.example');
  service.write = done;
  service.check = { status: 422, body: { email: 'Taken' } };
  // Forgets the failed first write, so that the expectation below covers only the tries after it.
  requests.length = 0;
  await send('eve@plates.example');
  expect(text()).toContain('Taken');
  await send('ada');
  expect(requests.filter(([line]) => !line.startsWith('check'))).toEqual([]);
  await send('ada@plates.example');
  expect(text()).toBe('Done');
});

describe('what is missing or wrong', () => {
  it('is told by the form and by the service together, the form first; nothing is written', async () => {
    service.check = { status: 422, body: { truck: 'Taken', password: 'Too short' } };
    const { submit, text } = await openForm('new', [truck, email, password]);
    await submit();
    // The truck has an error from both sides, and the form's "Name it." is shown instead of
    // "Taken". The password has only the service's message. Email is not marked as required, yet
    // leaving it empty is reported.
    expect(text()).toBe('TruckName it.EmailWho are you?PasswordToo shortSEND');
    expect(requests.map(([line]) => line)).toEqual(['check POST tables/users']);
  });

  it('can be a box that has to be ticked', async () => {
    const agreed: FieldDefinition = {
      fieldId: 'agreed',
      type: 'boolean',
      label: 'I agree',
      required: true,
      requiredText: 'Please agree.',
    };
    const { submit, text, top, tap, goBack } = await openForm('new', [agreed]);
    const box = () => top().querySelector<HTMLElement>('[role="checkbox"]');
    const pressSpace = () =>
      act(async () => {
        box()?.dispatchEvent(new KeyboardEvent('keydown', { key: ' ', bubbles: true }));
      });
    // This tick is lost when the form is left, so the first submission complains. The click
    // further down ticks the box and the space key unticks it, which brings the same complaint;
    // one more space ticks it for good.
    await act(async () => box()?.click());
    // Nobody has agreed by leaving.
    await goBack();
    await tap('to edit');
    await submit();
    expect(text()).toContain('Please agree.');
    await act(async () => box()?.click());
    await pressSpace();
    await submit();
    expect(text()).toContain('Please agree.');
    await pressSpace();
    await submit();
    expect(requests.at(-1)).toMatchObject(['POST tables/users', { agreed: true }]);
  });

  it('is marked without a word where a text is no address', async () => {
    const { input, submit, text } = await openForm('login', [email]);
    await typeInto(input('Email'), 'ada');
    await submit();
    // The attribute and the focus are the only signs here: the text of the form stays at its label
    // and its button.
    expect(input('Email').getAttribute('aria-invalid')).toBe('true');
    // Far down a long form nobody would see what is wrong further up.
    expect(document.activeElement).toBe(input('Email'));
    expect(text()).toBe('EmailSEND');
  });

  it('comes into view on phones, too', async () => {
    const scroll = vi.spyOn(HTMLElement.prototype, 'scroll').mockImplementation(() => {});
    const { submit, settle } = await openForm('new', [truck]);
    // The platform changes only once the form is open, so it is the submission that meets
    // "android" and has to scroll to the field.
    setPlatformName('android');
    await submit();
    await settle();
    expect(scroll).toHaveBeenCalledTimes(1);
  });

  it('is told by a toast where no field shows it', async () => {
    // The body is a map, but "message" is no field of this form, so the error has no place to
    // appear. It still stops the submission: the one recorded request is the check.
    service.check = { status: 500, body: { message: 'Out of order' } };
    const { input, submit, store } = await openForm('new', [truck]);
    await typeInto(input('Truck'), 'Taco');
    await submit();
    expect(store.getState().toasts.toast?.body).toBe('Action Cannot Be Completed');
    expect(requests).toHaveLength(1);
  });

  it('is for the write to find out when the service cannot check the values', async () => {
    // A plain text names no errors at all, unlike the map in the test before. The check is then
    // passed over and the write decides.
    service.check = { status: 500, body: 'Out of order' };
    const { input, submit, text } = await openForm('new', [truck]);
    await typeInto(input('Truck'), 'Taco');
    await submit();
    expect(text()).toBe('Done');
  });

  it('can be that the record has not arrived', async () => {
    // With reads failing, the record to change never comes. The form must not write without it,
    // and it keeps what was typed after giving up.
    service.read = { status: 503 };
    const { input, submit, store } = await openForm(ME, [truck]);
    await typeInto(input('Truck'), 'Taco');
    await submit();
    await act(() => vi.advanceTimersByTimeAsync(15_000));
    expect(store.getState().toasts.toast?.body).toBe('Action Cannot Be Completed');
    expect(requests).toEqual([]);
    expect(input('Truck').value).toBe('Taco');
  });
});

it('is filled with its record once, and never with a password', async () => {
  const state: FieldDefinition = {
    fieldId: 'state',
    type: { type: 'belongsTo', tableId: 'states', datasourceId: 'db' },
    binding: { type: 'binding', id: 'states', source: null },
  };
  const { input, inputs, receive, store } = await openForm(ME, [truck, password, state]);
  await receive({ truck: 'Taco', password: 'x', state: { id: 3, name: 'Kansas' } });
  // The password is left out although the record has one. The relation is stored under its
  // binding's id, "states", not under "form-state", and the state's map is reduced to its id, 3.
  expect(inputs()).toEqual({ 'form-truck': 'Taco', states: 3 });
  await typeInto(input('Truck'), 'Tacos');
  await pass(DEBOUNCE_TIME);
  await receive({ truck: 'Burgers', updated_at: '2030-01-01T00:00:00.000Z' });
  expect(input('Truck').value).toBe('Tacos');

  // A field that was left empty has nothing to keep.
  await act(async () => void store.dispatch(setValues(openingOf('edit'), { 'form-truck': '' })));
  expect(input('Truck').value).toBe('');
});

// Filling goes field by field: the truck keeps what was typed, while the city, still untouched,
// takes its value from the late record.
it('leaves alone what was typed before its record came', async () => {
  const city: FieldDefinition = { fieldId: 'city', type: 'text', label: 'City' };
  const { input, receive } = await openForm(ME, [truck, city]);
  await typeInto(input('Truck'), 'Tacos');
  await pass(DEBOUNCE_TIME);
  await receive({ truck: 'Burgers', city: 'Derby' });
  expect([input('Truck').value, input('City').value]).toEqual(['Tacos', 'Derby']);
});

it('shows the dates of its record, though they have defaults of their own', async () => {
  const until: FieldDefinition = { fieldId: 'until', type: 'date', label: 'Until' };
  const record = { until: '2030-01-01T18:00:00.000Z' };
  const { inputs } = await openForm(ME, [until], record);
  expect(inputs()).toEqual({ 'form-until': record.until });
});
