import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { callerOf } from './accounts/caller';
import type { Message, MessageEvent } from './messages/windows';
import { answerOf } from './records/answers';
import { tableOf } from './records/model';
import { Reader } from './records/reader';
import { changeRecord, findRecord, findUser } from './records/records';
import { readWrittenValues } from './records/written-values';
import { objectOf, refuse } from './requests';
import { writeSampleData } from './sample/sample-data';
import type { Mail, Service } from './service';

interface LogEntry {
  n: number;
  time: string;
  method: string;
  path: string;
  query: string;
  bearer: number | 'invalid' | null;
  body?: unknown;
  /** Null when the connection was closed without an answer. */
  status: number | null;
}

/** What happens to the next requests that match, instead of what would. */
interface Rule {
  method?: string;
  /** A regular expression that the address has to match, its query included. */
  path: string;
  /** How many matching requests pass before it. */
  skip: number;
  times: number;
  answer?: { status: number; body?: unknown };
  /** In milliseconds. */
  delay?: number;
  /** Closes the connection without an answer, "before" or "after" the request has done its work. */
  drop?: 'before' | 'after';
}

interface TokenRequest {
  /** Or the user's `email`. */
  userId?: number;
  email?: string;
  exp?: number;
}

/** Lets journeys through the app see what it sends, and put the services into any state. */
export function addTestHooks(app: FastifyInstance, service: Service) {
  const { db, tokens, windows, uploadsFolder } = service;
  let log: LogEntry[] = [];
  let rules: Rule[] = [];
  let mails: Mail[] = [];
  service.sendMail = (mail) => mails.push(mail);

  const entries = new WeakMap<FastifyRequest, LogEntry>();
  const dropped = new WeakSet<FastifyRequest>();

  app.addHook('onRequest', async (request) => {
    const [path, query = ''] = request.url.split('?');
    if (path.startsWith('/_test/')) return;
    const bearer = request.headers.authorization
      ? (callerOf(service, request)?.id ?? 'invalid')
      : null;
    const entry = { n: log.length + 1, time: new Date().toISOString(), method: request.method };
    entries.set(request, { ...entry, path, query, bearer, status: null });
    log.push(entries.get(request) as LogEntry);
  });

  app.addHook('preHandler', async (request, reply) => {
    const entry = entries.get(request);
    if (!entry) return;
    entry.body = withoutSecrets(request.body);
    const rule = takeRule(request);
    if (rule) return obey(rule, request, reply);
  });

  /** The first rule for a request; those that still let requests pass count it. */
  function takeRule(request: FastifyRequest): Rule | undefined {
    for (const rule of rules) {
      const { method = request.method, path } = rule;
      if (method !== request.method || !new RegExp(path).test(request.url)) continue;
      if (rule.skip > 0) {
        rule.skip -= 1;
        continue;
      }
      rule.times -= 1;
      rules = rules.filter(({ times }) => times > 0);
      return rule;
    }
  }

  async function obey(rule: Rule, request: FastifyRequest, reply: FastifyReply) {
    if (rule.delay) await wait(rule.delay);
    if (rule.answer) return reply.code(rule.answer.status).send(rule.answer.body);
    if (rule.drop === 'after') dropped.add(request);
    if (rule.drop === 'before') {
      reply.hijack();
      request.raw.socket.destroy();
    }
  }

  app.addHook('onSend', async (request) => {
    if (dropped.has(request)) request.raw.socket.destroy();
  });

  app.addHook('onResponse', async (request, reply) => {
    const entry = entries.get(request);
    if (entry && !dropped.has(request)) entry.status = reply.statusCode;
  });

  app.get('/_test/log', async () => log);
  app.delete('/_test/log', async () => {
    log = [];
    return {};
  });

  app.post('/_test/next', async (request) => {
    rules.push({ skip: 0, times: 1, ...(objectOf(request.body) as Pick<Rule, 'path'>) });
    return {};
  });
  app.delete('/_test/next', async () => {
    rules = [];
    return {};
  });

  app.post('/_test/reset', async () => {
    await writeSampleData(db, uploadsFolder);
    [log, rules, mails] = [[], [], []];
    return {};
  });

  app.put('/_test/records/:table/:id', async (request) => {
    const params = request.params as { table: string; id: string };
    const body = objectOf(request.body);
    const record = findRecord(db, tableOf(params.table), params.id);
    if (!record) throw refuse(404, 'There is no such record.');
    const values = readWrittenValues(db, record.table, body, record);
    const changed = changeRecord(db, record, values);
    if (typeof body.updated_at === 'string') {
      changed.updatedAt = body.updated_at;
      db.run('UPDATE records SET updated_at = ? WHERE id = ?', body.updated_at, record.id);
    }
    return answerOf(new Reader(service, { id: record.id, isAdministrator: true }), changed);
  });

  app.post('/_test/token', async (request) => {
    const { userId, email, exp } = objectOf(request.body) as TokenRequest;
    const id = userId ?? findUser(db, 'email', email)?.id;
    if (!id) throw refuse(404, 'There is no such user.');
    return { token: tokens.create(id, exp) };
  });

  app.post('/_test/push', async (request) => {
    const { deviceId, event, message } = objectOf(request.body);
    windows.send(String(deviceId), event as MessageEvent, message as Message);
    return {};
  });

  app.get('/_test/mail', async () => mails);
}

const SECRETS = ['password', 'token', 'data'];

/** Passwords, tokens and the contents of files stay out of the log. */
function withoutSecrets(body: unknown): unknown {
  if (typeof body !== 'object' || body === null) return body;
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => [key, SECRETS.includes(key) ? '(removed)' : value]),
  );
}
