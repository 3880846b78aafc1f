import { Router } from 'express';
import { awaitsApproval, totalOf } from '../world/orders';
import { decideOrder, findOrder } from '../world/orders-book';
import { taskRecord } from '../world/orders-records';
import { World } from '../world/world';
import { phonePage } from './phone-page';

const FORM = `<form method="post"><button name="verdict" value="pass">同意</button><button name="verdict" value="reject">拒绝</button></form>`;

/** Where an approver decides on an order. */
export function approvalPage(router: Router, world: World): void {
  router.all('/approval/:id', ({ params, body }, response) => {
    if (body?.verdict) decideOrder(world, params.id, body.verdict === 'pass');
    const [order, now] = [findOrder(world, params.id), world.now().getTime()];
    if (!order) return response.sendStatus(404);
    const { Name, StatusName } = taskRecord(order, now, '');
    const facts = `<h1>${StatusName}</h1><p>${Name.replaceAll('<', '&lt;')}</p><h2>￥${totalOf(order)}</h2>`;
    return response.send(phonePage('订单审批', facts + (awaitsApproval(order, now) ? FORM : '')));
  });
}
