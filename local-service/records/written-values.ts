import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ScalarType, Table } from '../../runtime/types/data-model';
import type { Database } from '../database';
import { Refusal } from '../refusal';
import { fieldOf, SECRET_FIELDS, tableOf } from './model';
import { findRecord, findUser, recordId, type StoredRecord, type Values } from './records';

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

function instantOf(value: unknown) {
  const date = new Date(typeof value === 'number' ? value : String(value));
  return Number.isNaN(date.getTime()) ? undefined : date.toISOString();
}

function numberOf(value: unknown) {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return Number.isFinite(number) ? number : undefined;
}

function locationOf(value: unknown) {
  const place = isObject(value) && isObject(value.coordinates) ? value.coordinates : {};
  return Number.isFinite(place.latitude) && Number.isFinite(place.longitude) ? value : undefined;
}

/** The answer to an upload, whole, or its address alone. */
const uploadOf = (value: unknown) =>
  typeof value === 'string' || isObject(value) ? value : undefined;

/** What to store for a value that is not empty; undefined when the field cannot hold it. */
const READERS: Record<ScalarType, [(value: unknown) => unknown, string]> = {
  text: [(value) => (isObject(value) ? undefined : String(value)), 'Please enter a text.'],
  number: [numberOf, 'Please enter a number.'],
  boolean: [(value) => (value === true ? value : undefined), 'Please choose yes or no.'],
  date: [instantOf, 'Please enter a date.'],
  dateOnly: [(value) => instantOf(value) && String(value).slice(0, 10), 'Please enter a date.'],
  location: [locationOf, 'Please choose a place from the list.'],
  image: [uploadOf, 'Please choose a picture.'],
  file: [uploadOf, 'Please choose a file.'],
  password: [(value) => (typeof value === 'string' ? value : undefined), 'Please enter a text.'],
};

/**
 * The values of a request as they are stored. Ids that are no fields of the table are left out: the
 * app sends one that its data model has lost. Empty values, false among them, become null.
 * A refusal names each field that cannot be written, as the app's forms show it.
 */
export function readWrittenValues(
  db: Database,
  table: Table,
  body: Record<string, unknown>,
  existing?: StoredRecord,
): Values {
  const values: Values = {};
  const problems: Record<string, string> = {};
  for (const [fieldId, value] of Object.entries(body)) {
    const type = fieldOf(table, fieldId)?.type;
    if (!type) continue;
    const isEmpty = value === null || value === '' || value === false;
    if (typeof type === 'string') {
      const [read, problem] = READERS[type];
      values[fieldId] = isEmpty ? null : read(value);
      if (values[fieldId] === undefined) problems[fieldId] = problem;
    } else if (type.type === 'belongsTo') {
      const id = isObject(value) ? value.id : value;
      values[fieldId] = isEmpty ? null : recordId(id);
      if (!isEmpty && !findRecord(db, tableOf(type.tableId), id)) {
        problems[fieldId] = 'This choice no longer exists.';
      }
    }
  }
  if (table.tableId === TABLES.users) {
    Object.assign(problems, accountProblems(db, values, existing));
  }
  if (Object.keys(problems).length) throw new Refusal(422, problems);
  return values;
}

const { email, password } = FIELDS.users;

function accountProblems(db: Database, values: Values, existing?: StoredRecord) {
  const problems: Record<string, string> = {};
  if (!existing || email in values) {
    const address = String(values[email] ?? '').trim();
    const owner = findUser(db, 'email', address);
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address)) {
      problems[email] = 'Please enter a valid e-mail address.';
    } else if (owner && owner.id !== existing?.id) {
      problems[email] = 'This e-mail address is already taken.';
    }
    values[email] = address;
  }
  if (!existing && !values[password]) problems[password] = 'Please enter a password.';
  return problems;
}

/** Splits off what is never stored with the record. */
export function withoutSecrets(values: Values): Values {
  return Object.fromEntries(Object.entries(values).filter(([id]) => !SECRET_FIELDS.includes(id)));
}
