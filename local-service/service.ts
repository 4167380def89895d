import type { FastifyRequest } from 'fastify';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import type { Database } from './database';
import { tableOf } from './model';
import { findRecord } from './records';
import type { Caller } from './rights';
import type { Tokens } from './tokens';
import type { Windows } from './windows';

/** What the routes share. */
export interface Service {
  db: Database;
  tokens: Tokens;
  /** The open windows of the app that wait for push messages. */
  windows: Windows;
  uploadsFolder: string;
  administratorEmail: string;
  sendMail(mail: Mail): void;
}

export interface Mail {
  to: string;
  temporaryPassword: string;
}

/** The user whom a token names; none for a token that is missing, expired or foreign. */
export function userOf({ db, tokens, administratorEmail }: Service, token: unknown) {
  const user = findRecord(db, tableOf(TABLES.users), tokens.read(token));
  const isAdministrator = user?.values[FIELDS.users.email] === administratorEmail;
  return user && ({ id: user.id, isAdministrator } satisfies Caller);
}

export const callerOf = (service: Service, request: FastifyRequest): Caller | undefined =>
  userOf(service, request.headers.authorization?.replace(/^Bearer /, ''));
