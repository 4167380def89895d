import type { FetchOptions } from './fetching';
import type { RecordWrite } from './records';

/** What the service answered, as far as the store reads it. */
interface StoredAnswer {
  data?: unknown;
}

/** Why a request failed. Without a response the service may or may not have received it. */
export interface Failure {
  response?: { status: number; data: unknown };
}

/** The talk with the database service that the records follow: each type with what its events carry. */
interface Requests {
  FETCH_COLLECTION: FetchOptions;
  FETCH_OBJECT: FetchOptions;
  CREATE_OBJECT: { datasourceId: string; tableId: string };
  UPDATE_OBJECT: RecordWrite;
  DELETE_OBJECT: RecordWrite;
  /** Writes to one record that got no answer at first. */
  RESEND_CHANGES: RecordWrite[];
  CREATE_ASSOCIATION: undefined;
  DELETE_ASSOCIATION: undefined;
}

/** A failure is an event of its own: it cannot pass for an answer. */
export type RequestEvent = {
  [Type in keyof Requests]:
    | { type: `${Type}_PENDING`; meta: Requests[Type] }
    | { type: `${Type}_FULFILLED`; meta: Requests[Type]; payload: StoredAnswer }
    | { type: `${Type}_REJECTED`; meta: Requests[Type]; payload: Failure };
}[keyof Requests];
