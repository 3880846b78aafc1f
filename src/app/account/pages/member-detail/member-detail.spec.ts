import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { MemberDetailPage } from './member-detail.page';

it("shows the user's names, staff number, cost centre, department and book type", async () => {
  fakeApi({
    'ApiMemberUrl-Member-Get': () => ({ Name: 'lin', RealName: '林知远' }),
    'HrApiUrl-Staff-Get': () => ({
      ...{ StaffNumber: 'Q-017', CostCenterName: '市场中心', CostCenterCode: 'M1' },
      ...{ OrganizationName: '华东区', BookTypeName: '自己预订' },
    }),
  });
  logInAs();
  const { element } = render(MemberDetailPage);
  const rows = () => [...element.querySelectorAll('.row-value')].map(({ textContent }) => textContent);
  await expect.poll(rows).toEqual(['林知远', 'lin', 'Q-017', '市场中心/M1', '华东区', '自己预订']);
});
