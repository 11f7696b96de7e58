import { store } from '#app/store/index.ts';
import type {
  CreateTicketRes,
  TicketDevice,
  TicketType,
} from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import type { Init } from '#messages/message.ts';
import { now } from '#messages/time.ts';
import { config } from '#sdk/config.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { TicketService } from '#sdk/rpc/clients.ts';

const device = (): Init<TicketDevice> => ({
  appVersion: deviceinfo.appVersion,
  buildNumber: String(deviceinfo.buildNumber),
  os: OPERATING_SYSTEM,
  osVersion: deviceinfo.systemVersion,
  vendorId: deviceinfo.uniqueId,
  bundleId: deviceinfo.bundleId,
});

/** Writes to the support team. Without an address of its own the ticket has the account's. */
export function sendFeedback(
  type: TicketType,
  message: string,
  email = '',
): Promise<CreateTicketRes> {
  const { profile } = store.getState().common;
  return new TicketService().create({
    message,
    type,
    userId: profile?.id,
    email: email || profile?.email,
    time: now(),
    device: device(),
  });
}

/** The same from somebody without an account. */
export const sendRelvaFeedback = (
  type: TicketType,
  message: string,
  email = '',
): Promise<CreateTicketRes> =>
  new TicketService(config().discovery).create({
    message,
    type,
    userId: 'None',
    email,
    time: now(),
    device: device(),
  });
