import { randomUUID } from 'node:crypto';
import { AVATAR_PATH, avatars } from '../pages/account-pages';
import { Call, Methods, method, refuse } from '../protocol';
import { findCompany, findStaff } from '../world/companies';
import { Credential, ID_CARD, documentTypeName, issueDocument, masked } from '../world/documents';
import { Session } from '../world/accounts';
import { seeded } from '../world/seeded';
import { worldPart } from '../world/world';

type SentCredential = Credential & { Account?: { Id?: string } };

/** The documents of those who are nobody's staff, by account. */
const privateDocuments = worldPart(() => new Map<string, Credential[]>());

// Without a document the home page would send the agent off to enter one.
function firstDocuments({ account: { id, name }, numbers }: Session): Credential[] {
  if (!numbers.AgentId) return [];
  return [issueDocument(`${id}01`, ID_CARD, { name, gender: 'F', birthday: '1991-05-14' }, seeded(id))];
}

function documentsOf({ world, session }: Call, accountId = session.account.id): Credential[] {
  const company = findCompany(world, session.numbers.TmcId);
  const staff = company && findStaff(company, accountId);
  if (staff) return staff.credentials;
  if (String(accountId) !== session.account.id) refuse('无权查看该账号的证件');
  const documents = privateDocuments(world).get(session.account.id) ?? firstDocuments(session);
  privateDocuments(world).set(session.account.id, documents);
  return documents;
}

function toStore(Id: string, sent: Credential): Credential {
  const { Surname, Givenname, Number: number, Gender, Country, IssueCountry } = sent;
  const Type = Number(sent.Type);
  const dateTime = (date: string) => `${date.slice(0, 10).replaceAll('/', '-')}T00:00:00`;
  if (!number || !Surname || !Givenname || !sent.Birthday || !sent.ExpirationDate) refuse('证件信息不完整');
  return {
    ...{ Id, Type, Surname, Givenname, Gender, Country, IssueCountry },
    TypeName: documentTypeName(Type),
    Number: number,
    HideNumber: masked(number),
    Name: Type === ID_CARD ? Surname + Givenname : `${Surname}/${Givenname}`,
    Birthday: dateTime(sent.Birthday),
    ExpirationDate: dateTime(sent.ExpirationDate),
  };
}

function replace(call: Call<SentCredential>, ...replacement: Credential[]): void {
  const documents = documentsOf(call, call.data.Account?.Id);
  const index = documents.findIndex(({ Id }) => Id === call.data.Id);
  if (index < 0) refuse('证件不存在');
  documents.splice(index, 1, ...replacement);
}

export const memberMethods: Methods = {
  'ApiMemberUrl-Member-Get': method(({ world, origin, session: { account } }) => ({
    Id: account.id,
    Name: account.login,
    RealName: account.name,
    Mobile: account.mobile,
    HeadUrl: avatars(world).has(account.id) ? `${origin}${AVATAR_PATH}${account.id}` : '',
  })),

  'ApiMemberUrl-Home-UploadHeadImage': method(({ world, session, fields }) => {
    avatars(world).set(session.account.id, Buffer.from(fields['FileValue'] || refuse('请选择图片'), 'base64'));
  }),
  'ApiMemberUrl-Home-Get': method(({ session }) => ({ RealName: session.account.name, HeadUrl: '' })),

  'TmcApiHomeUrl-Credentials-List': method<{ accountId?: string }>((call) => ({
    Credentials: documentsOf(call, call.data.accountId),
  })),

  'TmcApiHomeUrl-Credentials-Add': method<SentCredential>((call) => {
    const documents = documentsOf(call, call.data.Account?.Id);
    const added = toStore(randomUUID(), call.data);
    if (documents.some((known) => known.Type === added.Type && known.Number === added.Number)) refuse('该证件已存在');
    documents.push(added);
    return added.Id;
  }),

  'TmcApiHomeUrl-Credentials-Modify': method<SentCredential>((call) => replace(call, toStore(call.data.Id, call.data))),

  'TmcApiHomeUrl-Credentials-Remove': method<SentCredential>((call) => replace(call)),
};
