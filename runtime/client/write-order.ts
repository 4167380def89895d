import type { RecordPlace } from '../types';

/** The write under way to each record. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Sends the writes to one record one after another, so that the last tap wins however the answers come.
 * What waits for a connection holds up nothing: only a request on its way is waited for.
 */
export function inOrder<Answer>(
  { datasourceId, tableId, id }: RecordPlace,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const name = [datasourceId, tableId, id].join('/');
  const answer = (underWay.get(name) ?? Promise.resolve()).then(send, send);
  underWay.set(name, answer);
  const end = () => {
    if (underWay.get(name) === answer) underWay.delete(name);
  };
  answer.then(end, end);
  return answer;
}
