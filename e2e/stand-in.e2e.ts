import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { readFileSync, readdirSync } from 'node:fs';
import { get } from 'node:http';
import { join } from 'node:path';
import { methods } from '../server/methods';
import { Envelope, TOKEN } from '../server/protocol';
import { StandInServer } from '../server/stand-in-server';
import { DemoLogin, accounts, openSession } from '../server/world/accounts';
import { Credential } from '../server/world/documents';
import { MINUTE } from '../server/world/orders';
import { allOrders, createOrder, findOrder } from '../server/world/orders-book';
import { FormStatus, TravelForm } from '../server/world/travel-forms';
import { expect, test } from './support/test';

/** Posts signed requests as the app does; a refusal rejects with its message. */
function clientOf(server: StandInServer, login: DemoLogin) {
  const Ticket = server.ticketOf(login);
  return async <Answer>(Method: string, data: object = {}): Promise<Answer> => {
    const fields = { Method, Ticket, Data: JSON.stringify(data), Timestamp: '1', Token: TOKEN };
    const Sign = createHash('md5').update(`${fields.Data}${fields.Timestamp}${TOKEN}`).digest('hex');
    const address = `http://127.0.0.1:${new URL(server.url).port}/Home/Proxy`;
    const response = await fetch(address, { method: 'POST', body: new URLSearchParams({ ...fields, Sign }) });
    const { Status, Data, Message } = (await response.json()) as Envelope;
    if (!Status) throw new Error(Message);
    return Data as Answer;
  };
}

test('the stand-in server answers every method that the app calls', () => {
  const named = readdirSync('src/app', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.spec)\.ts$/.test(file))
    .flatMap((file) => readFileSync(join('src/app', file), 'utf8').match(/(?<=')\w+Url-\w+-\w+(?=')/g) ?? []);
  // The request for WeChat's signature goes to a fixed path, so its method has the name of that path.
  expect(named.filter((name) => !(name in methods))).toEqual(['ApiPasswordUrl-wechat-jssdk']);
});

for (const login of ['lin', 'guest'] as const) {
  test(`the stand-in server stores the documents that ${login} adds, changes and removes`, async ({ server }) => {
    const ask = clientOf(server, login);
    const list = async () => (await ask<{ Credentials: Credential[] }>('TmcApiHomeUrl-Credentials-List')).Credentials;
    const passport = { Type: '2', Surname: 'LIN', Givenname: 'AN', Number: 'E12345678' };
    const typed = { ...passport, Birthday: '1990/03/12', ExpirationDate: '2040-06-30' };
    const before = await list();

    const Id = await ask<string>('TmcApiHomeUrl-Credentials-Add', typed);
    await expect(ask('TmcApiHomeUrl-Credentials-Add', typed)).rejects.toThrow('该证件已存在');
    await ask('TmcApiHomeUrl-Credentials-Modify', { ...typed, Id, Number: 'E87654321' });
    expect((await list()).slice(before.length)).toMatchObject([
      { Id, Type: 2, Name: 'LIN/AN', HideNumber: 'E8*****21', Birthday: '1990-03-12T00:00:00' },
    ]);

    await expect(clientOf(server, 'zhou')('TmcApiHomeUrl-Credentials-Remove', { Id })).rejects.toThrow('证件不存在');
    await ask('TmcApiHomeUrl-Credentials-Remove', { Id });
    expect(await list()).toEqual(before);
  });
}

test('the stand-in server also finds what English pages show in English', async ({ server }) => {
  const ask = clientOf(server, 'zhou');
  const staff = await ask('TmcApiHomeUrl-Staff-List', { Name: 'shen huaichuan' });
  expect(staff).toMatchObject([{ Name: '沈怀川' }]);
  const costCenters = await ask('TmcApiBookUrl-Home-GetCostCenter', { name: 'Marketing' });
  expect(costCenters).toMatchObject([{ Text: 'CC104-市场中心' }]);
});

test('the stand-in server handles a travel application from the draft to the deletion', async ({ server }) => {
  const client = clientOf(server, 'lin');
  const ask = <Answer>(name: string, data?: object) => client<Answer>(`TmcApiTravelUrl-Home-${name}`, data);
  const listed = (StatusType?: FormStatus) => ask<TravelForm[]>('List', { StatusType, SearchContent: '年会' });

  expect(await ask('GetInitInfo')).toMatchObject({ Staff: { Name: '林知远' }, ApprovalName: expect.any(String) });
  const [costCenter] = await ask<{ Code: string }[]>('GetCostCenters');
  const [city] = await ask<{ Code: string }[]>('GetCitys', { name: '上海', Type: 'Domestic' });
  const trip = { StartDate: '2030-05-01', EndDate: '2030-05-03', TravelTool: 'Flight', ToCityCode: city.Code };
  const draft = await ask<TravelForm>('Save', {
    TravelForm: { Subject: '年会', CostCenterCode: costCenter.Code, Trips: [trip] },
  });
  const { Id } = draft;
  expect(await listed(FormStatus.WaiteSubmit)).toEqual([draft]);

  await ask('Submit', { TravelForm: draft });
  expect(await ask('Detail', { Id })).toMatchObject({ StatusType: FormStatus.Waiting });
  await expect(ask('Save', { TravelForm: draft })).rejects.toThrow('已提交的申请不能修改');
  const { Variables } = await ask<{ Variables: string }>('Reserve', { TravelFormId: Id, TripId: draft.Trips[0].Id });
  expect(JSON.parse(Variables)).toMatchObject({ ToAirportCity: { Code: 'SHA' } });

  await ask('Cancel', { Id });
  expect(await listed(FormStatus.Closed)).toHaveLength(1);
  await ask('Remove', { Id });
  expect(await listed()).toEqual([]);
});

test('an order that its approver has opened waits for his decision', async ({ server }) => {
  const session = openSession(server.world, accounts(server.world)[0]);
  const [{ items }] = allOrders(server.world);
  const { TradeNo } = createOrder(server.world, session, 'Flight', items, { approverId: session.account.id });
  const page = `http://127.0.0.1:${new URL(server.url).port}/approval/${TradeNo}?ticket=${session.ticket}`;
  await fetch(page);
  server.world.clockShift += 10 * MINUTE;
  await fetch(page, { method: 'POST', body: new URLSearchParams({ verdict: 'reject' }) });
  expect(findOrder(server.world, TradeNo)?.approval).toMatchObject({ isPassed: false });
});

test('the stand-in server serves no files from outside the app folder', async ({ server }) => {
  const request = { host: '127.0.0.1', port: new URL(server.url).port, headers: { 'accept-encoding': 'gzip' } };
  const [response] = await once(get({ ...request, path: '*/../../../../eslint.config.js' }), 'response');
  response.resume();
  expect(response.statusCode).toBeGreaterThanOrEqual(400);
});
