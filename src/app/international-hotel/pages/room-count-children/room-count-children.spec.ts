import { TestBed } from '@angular/core/testing';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { fakeDialogs } from '@testing/fakes';
import { render } from '@testing/render';
import { InternationalHotelService } from '../../international-hotel.service';
import { RoomCountChildrenPage } from './room-count-children.page';

it('the children of a room, three at most, are saved only after a confirmation', async () => {
  vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
  const { toasts } = fakeDialogs();
  const service = TestBed.inject(InternationalHotelService);
  service.changeSearch({ children: [{ age: 5 }, { age: 9 }] });
  const { element, component } = render(RoomCountChildrenPage);
  const tap = (selector: string, at = 0) => element.querySelectorAll<HTMLElement>(selector)[at].click();
  tap('ion-content > ion-button');
  tap('ion-content > ion-button');
  expect(toasts).toEqual(['不能添加更多']);
  tap('ion-item-option', 0);
  component.children[0].age = 10;
  expect(service.getSearchCondition().children).toEqual([{ age: 5 }, { age: 9 }]);
  tap('ion-footer ion-button');
  expect(service.getSearchCondition()).toMatchObject({ adultCount: 2, children: [{ age: 10 }, { age: 1 }] });
});
