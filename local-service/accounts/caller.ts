import type { FastifyRequest } from 'fastify';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { tableOf } from '../records/model';
import { findRecord } from '../records/records';
import { refuse } from '../requests';
import type { Service } from '../service';

/** The signed-in user who sent a request. */
export interface Caller {
  id: number;
  isAdministrator: boolean;
  isApprovedVendor: boolean;
}

/** The user whom a token names; none for a token that is missing, expired, foreign or replaced. */
export function userOf(service: Service, token: unknown): Caller | undefined {
  const session = service.tokens.read(token);
  if (!session || session.hasEnded) return undefined;
  const user = findRecord(service.db, tableOf(TABLES.users), session.userId);
  if (!user) return undefined;
  const { email, vendor, approved } = FIELDS.users;
  return {
    id: user.id,
    isAdministrator: user.values[email] === service.administratorEmail,
    isApprovedVendor: Boolean(user.values[vendor] && user.values[approved]),
  };
}

/** The app goes on sending a token that has run out, so whoever may read without one still may. */
export const callerOf = (service: Service, request: FastifyRequest) =>
  userOf(service, tokenOf(request));

export const tokenOf = ({ headers }: FastifyRequest): string =>
  (headers.authorization ?? '').replace(/^Bearer /, '');

export function signedIn(caller: Caller | undefined): Caller {
  if (!caller) throw refuse(401, 'Please sign in.');
  return caller;
}
