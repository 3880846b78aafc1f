import { render } from '@testing/render';
import { BookFooterComponent } from './book-footer.component';

it('shows the total with the fee details of all travellers, and emits whether to save or to book', () => {
  const bills = [
    { title: '林知远', lines: [{ label: '票价', amount: 730.1 }] },
    { title: '苏念安', lines: [{ label: '票价', amount: 830.2 }] },
  ];
  const langOpt = { total: '总价', feeDetails: '明细', unit: '元', save: '保存订单', submit: '生成订单' };
  const { component, element } = render(BookFooterComponent, { bills, langOpt, isCanSave: true, isShowFee: true });
  expect(element.innerText.replace(/\s+/g, '')).toContain('林知远票价730.1元苏念安票价830.2元总价￥1560.3明细');

  const wishes: boolean[] = [];
  component.book.subscribe((isSave) => wishes.push(isSave));
  element.querySelectorAll('ion-button').forEach((button) => button.click());
  expect(wishes).toEqual([true, false]);
});
