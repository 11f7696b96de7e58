import { status } from '@grpc/grpc-js';
import {
  type LabelSelectorTerm,
  LabelSelectorOperator as Operator,
} from '#messages/generated/apipb/label_selector.ts';
import { Ticket } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { toMsOptional } from '#messages/time.ts';
import { type Db, newId } from '../database.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';

/** User id in a ticket from somebody without an account. */
const NO_ACCOUNT = 'None';

type Labels = Record<string, string>;

const matchesTerm = (labels: Labels, { expressions }: LabelSelectorTerm) =>
  expressions.every(({ key, operator, values }) => {
    const label = Object.hasOwn(labels, key) ? labels[key] : undefined;
    switch (operator) {
      case Operator.In:
        return label !== undefined && values.includes(label);
      case Operator.NotIn:
        return label === undefined || !values.includes(label);
      case Operator.Exists:
        return label !== undefined;
      case Operator.DoesNotExist:
        return label === undefined;
      default:
        throw new RpcError(status.INVALID_ARGUMENT, 'operator is not supported');
    }
  });

/** Returns the oldest ticket first. */
export const ticketsIn = (db: Db): Ticket[] =>
  (db.prepare('SELECT data FROM support_tickets ORDER BY rowid').pluck().all() as Buffer[]).map(
    (data) => Ticket.decode(data),
  );

export const supportServices = (db: Db, baseUrl: string): AllHandlers => ({
  'kavuni.ticket.v1.TicketService': {
    create(ticket, caller) {
      if (ticket.userId !== NO_ACCOUNT && ticket.userId !== caller.account().id) {
        throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
      }
      const isSame = ({ userId, time, message }: Ticket) =>
        userId === ticket.userId &&
        message === ticket.message &&
        toMsOptional(time) === toMsOptional(ticket.time);
      // If the response is lost, the user may send the message again, with its original time.
      const savedTicket = ticket.time && ticketsIn(db).find(isSame);
      if (savedTicket) return { id: savedTicket.id };
      const id = newId();
      const data = Ticket.encode({ ...ticket, id });
      db.prepare('INSERT INTO support_tickets VALUES (?, ?)').run(id, data);
      return { id };
    },
  },

  'kavuni.DigestSvc': {
    list({ profileId }, caller) {
      if (profileId !== caller.account().id) {
        throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
      }
      return { list: [] };
    },
  },

  'kavuni.File': {
    lookup({ selector }, caller) {
      const account = caller.account();
      const rows = db
        .prepare('SELECT path, labels FROM files WHERE account_id = ?')
        .all(account.id) as { path: string; labels: string }[];
      return {
        metadata: rows
          .filter(({ labels }) => {
            const allLabels = { ...JSON.parse(labels), collection: account.id };
            return selector?.terms.some((term) => matchesTerm(allLabels, term));
          })
          .map(({ path }) => ({ url: `${baseUrl}/${path}` })),
      };
    },
  },
});
