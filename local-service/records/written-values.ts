import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ScalarType, Table } from '../../runtime/types/data-model';
import type { LocationRecord, UploadRecord } from '../../runtime/types/records';
import type { Database } from '../database';
import { Refusal } from '../requests';
import { fieldOf, SECRET_FIELDS, tableOf } from './model';
import { findRecord, findUser, recordId, type StoredRecord, type Values } from './records';
import { lengthProblems } from './text-lengths';

const { email, password } = FIELDS.users;
const { rating } = FIELDS.reviews;

/** Without invisible characters: they would let one address pass for another, and write in the terminal. */
const ADDRESS = /^[^\s\p{C}@]+@[^\s\p{C}@]+\.[^\s\p{C}@]+$/u;
/** No mail reaches a longer one, and the expression would take minutes for a million dots. */
const LONGEST_ADDRESS = 254;
const isAddress = (text: string) => text.length <= LONGEST_ADDRESS && ADDRESS.test(text);

/** What is stored for a value that is not empty; undefined when the field cannot hold it. */
function readValue(value: unknown, type: ScalarType): unknown {
  const isObject = typeof value === 'object';
  if (isObject && !['location', 'image', 'file'].includes(type)) return undefined;
  switch (type) {
    case 'number': {
      const number = typeof value === 'string' && value.trim() ? Number(value) : value;
      return Number.isFinite(number) ? number : undefined;
    }
    case 'date': {
      const date = new Date(typeof value === 'number' ? value : String(value));
      const text = Number.isNaN(date.getTime()) ? '' : date.toISOString();
      // Dates are compared as texts: the year 10000, written "+010000", would lie in the past.
      return /^\d{4}-/.test(text) ? text : undefined;
    }
    case 'location': {
      const { name, fullAddress, coordinates } = value as LocationRecord;
      const { latitude, longitude } = coordinates ?? {};
      const isPlace = isWithin(90, latitude) && isWithin(180, longitude);
      return isPlace && isText(name) && isText(fullAddress) ? value : undefined;
    }
    case 'image':
    case 'file': {
      if (!isObject) return typeof value === 'string' ? value : undefined;
      const { url, filename, width, height } = value as UploadRecord;
      const isPicture = isText(url) && isText(filename) && isLength(width) && isLength(height);
      return isPicture ? value : undefined;
    }
    case 'password':
      return typeof value === 'string' ? value : undefined;
    default:
      return value;
  }
}

const isText = (value: unknown) => typeof (value ?? '') === 'string';
const isLength = (value: unknown) => typeof (value ?? 0) === 'number' && Number(value ?? 0) >= 0;
const isWithin = (limit: number, degrees: unknown) =>
  typeof degrees === 'number' && Math.abs(degrees) <= limit;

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
      values[fieldId] = isEmpty ? null : readValue(value, type);
      if (values[fieldId] === undefined) problems[fieldId] = `Please enter a ${type}.`;
    } else if (type.type === 'belongsTo') {
      values[fieldId] = isEmpty ? null : recordId(value);
      if (!isEmpty && !findRecord(db, tableOf(type.tableId), value)) {
        problems[fieldId] = 'This choice no longer exists.';
      }
    }
  }
  Object.assign(problems, lengthProblems(values, existing?.values));
  if (table.tableId === TABLES.users) {
    Object.assign(problems, accountProblems(db, values, existing));
  }
  // One review must not outweigh all the others.
  const stars = Number(values[rating] ?? 0);
  if (stars < 0 || stars > 5) problems[rating] = 'Please enter a rating of up to 5.';
  if (Object.keys(problems).length) throw new Refusal(422, problems);
  return values;
}

function accountProblems(db: Database, values: Values, existing?: StoredRecord) {
  const problems: Record<string, string> = {};
  if (!existing || email in values) {
    const address = String(values[email] ?? '').trim();
    const owner = findUser(db, 'email', address);
    if (!isAddress(address)) {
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
