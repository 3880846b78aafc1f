import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  InterRoomPlanItemComponent,
  InterRoomPlanItemEnComponent,
} from '@app/international-hotel/components/inter-room-plan-item/inter-room-plan-item.component';
import { TmcService } from '@app/tmc/tmc.service';
import { render } from '@testing/render';
import { PlanColor, RoomPlanEntity } from '../../hotel.models';
import { StayCardComponent } from '../stay-card/stay-card.component';
import { RoomPlanItemDfComponent } from './room-plan-item-df.component';
import { RoomPlanItemEnComponent } from './room-plan-item-en.component';
import { RoomPlanItemBase } from './room-plan-item.base';
import { RoomPlanItemComponent } from './room-plan-item.component';

const variables = {
  RoomPlanUniqueId: 'a',
  AvgPrice: '500',
  Breakfast: '双早',
  IsSelfPayAmount: true,
  SelfPayAmount: 80,
};
const plan = (fields: RoomPlanEntity = {}) => ({
  Variables: JSON.stringify(variables),
  TotalAmount: '1500',
  PaymentType: 1,
  ...fields,
});

describe('a room plan', () => {
  it.each([
    [1, '预付', '预付'],
    [2, '现付', '现付'],
    [4, '月结', '月付'],
  ])('with the payment type %i shows %s in the list, and %s after the choice', (PaymentType, offered, booked) => {
    const roomPlan = plan({ PaymentType });
    const row = render(RoomPlanItemDfComponent, { roomPlan, colors: { a: 'success' } }).element;
    const bookInfo = { bookInfo: { id: '1', hotelEntity: {}, hotelRoom: {}, roomPlan } };
    const card = render(StayCardComponent, { bookInfo }).element;
    expect(row.querySelector('.book small')?.textContent).toBe(offered);
    expect(card.querySelector('.ui-facts')?.textContent).toContain(booked);
  });

  it.each<[PlanColor, boolean, string, string, boolean]>([
    ['success', false, '预订', '预付', true],
    ['danger_disabled', false, '超标', '不可预订', true],
    ['danger_disabled', true, '超标', '预付', true],
    ['danger_full', false, '满房', '预付', false],
  ])(
    'with the colour %s (agent: %s) shows %s and %s, and offers "随心住": %s',
    (color, isAgent, label, note, isShared) => {
      vi.spyOn(TestBed.inject(TmcService), 'isAgent', 'get').mockReturnValue(isAgent);
      const { element } = render(RoomPlanItemDfComponent, { roomPlan: plan(), colors: { a: color } });
      const texts = ['app-policy-button span', '.book small'].map((part) => element.querySelector(part)?.textContent);
      expect([...texts, !!element.querySelector('.free')]).toEqual([label, note, isShared]);
    },
  );

  it.each<[string, Type<RoomPlanItemBase>, string, boolean, boolean]>([
    ['for a domestic hotel', RoomPlanItemComponent, '无早', false, true],
    ['for a domestic hotel in English', RoomPlanItemEnComponent, 'No Breakfast', false, false],
    ['for an international hotel', InterRoomPlanItemComponent, '无早', true, false],
    ['for an international hotel in English', InterRoomPlanItemEnComponent, 'No Breakfast', true, false],
  ])(
    '%s shows the price per night, the meals, instant confirmation, and "随心住" if available',
    (_, Row, meal, isInstant, isShared) => {
      const roomPlan = plan({ Variables: JSON.stringify({ ...variables, Breakfast: '无早' }) });
      const { element } = render(Row, { roomPlan, colors: { a: 'success' } });
      const has = (part: string) => !!element.querySelector(part);
      expect(element.querySelector('.ui-price')?.textContent).toBe('￥500');
      expect([element.querySelector('.perk')?.textContent, has('.ui-tag'), has('.free')]).toEqual([
        meal,
        isInstant,
        isShared,
      ]);
    },
  );
});
