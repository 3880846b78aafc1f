import { MessageLang, OrderLinkmanDto } from '@app/tmc/models/booking.models';
import { SelectItem } from '@app/tmc/models/company.models';

/** A colleague who may view the order and gets its notices. */
export interface AddContactEntity {
  accountId?: string;
  name?: string;
  mobile?: string;
  email?: string;
  notifyLanguage: MessageLang;
}

export interface ContactGap {
  /** Counted from 1. */
  position: number;
  field: 'accountId' | 'mobile' | 'email' | 'name';
}

/** Returns undefined if the search result cannot be read. */
export function contactOf({ Text, Value }: SelectItem): AddContactEntity | undefined {
  if (!Value?.includes('|')) return undefined;
  const [email, mobile, accountId] = Value.split('|');
  return { accountId, name: Text, mobile, email, notifyLanguage: 'cn' };
}

/** The first missing field that stops the booking. Hotels need both mobile and e-mail, other products only one of them. */
export function findContactGap(
  contacts: readonly AddContactEntity[],
  needs: 'either' | 'both' = 'either',
): ContactGap | undefined {
  for (const [index, contact] of contacts.entries()) {
    const ways = needs === 'both' ? (['email', 'mobile'] as const) : contact.email?.trim() ? [] : (['mobile'] as const);
    const field = (['accountId', ...ways, 'name'] as const).find((name) => !contact[name]?.trim());
    if (field) return { position: index + 1, field };
  }
  return undefined;
}

export function toLinkmans(contacts: readonly AddContactEntity[]): OrderLinkmanDto[] {
  return contacts.map(({ accountId, name, mobile, email, notifyLanguage }) => ({
    Id: accountId,
    Name: name,
    MessageLang: notifyLanguage,
    ...(mobile && { Mobile: mobile }),
    ...(email && { Email: email }),
  }));
}
