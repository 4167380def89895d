import type { Tokens } from './accounts/tokens';
import type { Database } from './database';
import type { Windows } from './messages/windows';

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
