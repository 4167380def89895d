import type { FastifyInstance, FastifyRequest } from 'fastify';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { Table } from '../../runtime/types/data-model';
import { type Caller, callerOf, signedIn, tokenOf } from '../accounts/caller';
import { hashPassword, matchPassword, setPassword } from '../accounts/passwords';
import { objectOf, type Query, refuse, textOf } from '../requests';
import type { Service } from '../service';
import { answerOf, answersOf, type Include, readInclude } from './answers';
import { findCreated, keepCreateKey } from './create-keys';
import { listRecords } from './lists';
import { relationOf, tableOf } from './model';
import { Reader } from './reader';
import {
  addLink,
  changeRecord,
  createRecord,
  deleteRecord,
  findRecord,
  removeLink,
  type StoredRecord,
  type Values,
} from './records';
import {
  checkAccess,
  checkChange,
  checkCreate,
  checkDelete,
  checkLink,
  checkUnlink,
} from './rights';
import { readWrittenValues, withoutSecrets } from './written-values';

interface Path {
  table: string;
  id: string;
  field: string;
  otherTable: string;
  otherId: string;
}

type TableRequest = FastifyRequest<{ Params: Path; Querystring: Query }>;

const { approved, password } = FIELDS.users;

/** Records of the hosted database. Each request is one transaction: it is done whole or not at all. */
export function addTableRoutes(app: FastifyInstance, service: Service) {
  const { db } = service;

  const existing = (table: Table, id: string): StoredRecord => {
    const record = findRecord(db, table, id);
    if (!record) throw refuse(404, 'There is no such record.');
    return record;
  };

  app.get('/:table', async (request: TableRequest) => {
    const { params, query } = request;
    const reader = new Reader(service, callerOf(service, request));
    const records = listRecords(reader, tableOf(params.table), query);
    return answersOf(reader, records, readInclude(query), textOf(query, 'counts').split(','));
  });

  app.get('/:table/:id', async (request: TableRequest) => {
    const { params, query } = request;
    const record = existing(tableOf(params.table), params.id);
    // Everybody else may read it as a guest, but whose own session has ended has to hear of it.
    const session = service.tokens.read(tokenOf(request));
    if (session?.hasEnded && session.userId === record.id) throw refuse(401, 'Please sign in.');
    return answerOf(new Reader(service, callerOf(service, request)), record, readInclude(query));
  });

  app.post('/:table', async (request: TableRequest) => {
    const table = tableOf(request.params.table);
    const isSignUp = table.tableId === TABLES.users;
    const caller = callerOf(service, request);
    const senderId = isSignUp ? 0 : signedIn(caller).id;
    const body = objectOf(request.body);
    const key = textOf(request.query, 'createKey');
    const hash = request.query.validateMode ? undefined : await hashOf(table, body);

    // From here on nothing waits when the key is new: two tries may arrive at once.
    const created = key ? findCreated(db, table, { key, senderId }) : undefined;
    const isSameAccount = created && (!isSignUp || (await hasPassword(created, body)));
    const earlier = isSameAccount ? created : undefined;
    if (request.query.validateMode) {
      readWrittenValues(db, table, body, earlier);
      return {};
    }
    return db.transaction(() => {
      if (earlier) return repeatCreate(isSignUp ? undefined : caller, earlier, body);
      const values = readWrittenValues(db, table, body);
      checkCreate(caller, table, values);
      const record = createRecord(db, table, withoutSecrets(values));
      if (hash) setPassword(db, record.id, hash);
      if (key) keepCreateKey(db, { key, senderId }, record);
      return answerCreated(record);
    });
  });

  const hasPassword = async (user: StoredRecord, body: Values) =>
    (await matchPassword(db, user.id, body[password])) === 'permanent';

  /** Between two tries people correct what they typed, and the administrator may have approved them. */
  function repeatCreate(caller: Caller | undefined, { table, id }: StoredRecord, body: Values) {
    const record = existing(table, String(id));
    const values = readWrittenValues(db, table, body, record);
    delete values[approved];
    const newUser = { id, isAdministrator: false, isApprovedVendor: false };
    checkChange(caller ?? newUser, record, values);
    return answerCreated(changeRecord(db, record, withoutSecrets(values)));
  }

  /** Whoever signs up is nobody yet, and still reads the whole new account. */
  const answerCreated = (record: StoredRecord) =>
    answerOf(new Reader(service, { id: record.id, isAdministrator: false }), record);

  app.put('/:table/:id', async (request: TableRequest) => {
    const table = tableOf(request.params.table);
    const body = objectOf(request.body);
    const hash = request.query.validateMode ? undefined : await hashOf(table, body);
    // From here on nothing waits: the session may have ended while a password was hashed.
    const caller = signedIn(callerOf(service, request));
    return db.transaction(() => {
      const record = existing(table, request.params.id);
      checkAccess(caller, record, body);
      const values = readWrittenValues(db, table, body, record);
      // Forms ask before they send. Their hidden fields are missing, so the rest is checked later.
      if (request.query.validateMode) return {};
      checkChange(caller, record, values);
      if (hash) {
        setPassword(db, record.id, hash);
        service.tokens.endOthers(record.id, tokenOf(request));
      }
      const changed = changeRecord(db, record, withoutSecrets(values));
      return answerOf(new Reader(service, caller), changed, writtenRelations(table, values));
    });
  });

  app.delete('/:table/:id', async (request: TableRequest) => {
    const caller = callerOf(service, request);
    return db.transaction(() => {
      const record = findRecord(db, tableOf(request.params.table), request.params.id);
      // With their account, people lose the right to delete it once more when the answer was lost.
      if (record) {
        checkDelete(signedIn(caller), record);
        deleteRecord(db, record.id);
      }
      return {};
    });
  });

  app.post('/:table/:id/:field', async (request: TableRequest) => {
    const { tableId, id } = objectOf(request.body);
    return changeLink(request, tableId, id, addLink);
  });

  app.delete('/:table/:id/:field/:otherTable/:otherId', async (request: TableRequest) =>
    changeLink(request, request.params.otherTable, request.params.otherId, removeLink),
  );

  function changeLink(
    request: TableRequest,
    otherTable: unknown,
    otherId: unknown,
    change: typeof addLink,
  ) {
    const table = tableOf(request.params.table);
    const { field: fieldId } = request.params;
    const caller = signedIn(callerOf(service, request));
    const relation = relationOf(table, fieldId);
    const other = tableOf(otherTable);
    if (relation?.type !== 'manyToMany' || relation.tableId !== other.tableId) {
      throw refuse(400, 'This field does not link records of these tables.');
    }
    return db.transaction(() => {
      const record = findRecord(db, table, request.params.id);
      const otherRecord = findRecord(db, other, otherId);
      if (record && otherRecord) {
        const check = change === addLink ? checkLink : checkUnlink;
        check(caller, record, fieldId, otherRecord.id);
        change(db, record.id, fieldId, otherRecord.id);
      } else if (change === addLink) {
        throw refuse(404, 'There is no such record.');
      }
      return {};
    });
  }
}

/** Hashing is slow on purpose and must not hold up a transaction. */
const hashOf = async (table: Table, body: Values) =>
  table.tableId === TABLES.users && typeof body[password] === 'string' && body[password]
    ? hashPassword(body[password])
    : undefined;

/** Without the new related record the app would show the name of the former one. */
const writtenRelations = (table: Table, values: Values): Include =>
  new Map(
    Object.keys(values)
      .filter((fieldId) => relationOf(table, fieldId))
      .map((fieldId) => [fieldId, new Map()]),
  );
