import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { FastifyReply, FastifyRequest } from 'fastify';

const compress = promisify(gzip);

/** Smaller answers fit into one packet as they are. */
const WORTH_IT = 1400;

/** Lists shrink to a thirtieth, and phones ask for them over poor connections. Pictures are packed already. */
export async function compressTexts(request: FastifyRequest, reply: FastifyReply, answer: unknown) {
  const isAccepted = /\bgzip\b(?!;\s*q=0(,|$))/i.test(String(request.headers['accept-encoding']));
  if (!isAccepted || typeof answer !== 'string' || answer.length < WORTH_IT) return answer;
  reply.header('content-encoding', 'gzip').removeHeader('content-length');
  return compress(answer);
}
