import { Call, Methods, method, refuse } from '../protocol';
import { domesticCities, internationalCities } from '../world/airports';
import { companyOf, staffOf } from '../world/companies';
import { staffRecord } from '../world/staff';
import { FormStatus, TravelForm, Trip, newFormNumbers, travelFormsOf } from '../world/travel-forms';
import { PageQuery, matching, pageOf } from './lists';

const applicant = (call: Call) => staffOf(call) ?? refuse('只有员工可以申请出差');
const ownForms = (call: Call) => travelFormsOf(call.world, applicant(call));
const ownForm = (call: Call, id: string) => ownForms(call).find(({ Id }) => Id === id) ?? refuse('出差申请不存在');

function defaults(call: Call) {
  const Staff = staffRecord(applicant(call));
  return { Staff, ApprovalId: Staff.DefaultApprover?.AccountId, ApprovalName: Staff.DefaultApprover?.Name };
}

const storeAs = (StatusType: FormStatus) =>
  method<{ TravelForm: TravelForm }>((call) => {
    const sent = call.data.TravelForm;
    const known = sent.Id ? ownForm(call, sent.Id) : undefined;
    if (known && known.StatusType !== FormStatus.WaiteSubmit) refuse('已提交的申请不能修改');
    const { Id, TravelNumber } = known ?? newFormNumbers(call.world);
    const Trips = sent.Trips.map((trip, index) => ({ ...trip, Id: `${Id}${index + 1}` }));
    const form = { ...sent, Id, TravelNumber, StatusType, Trips };
    if (known) Object.assign(known, form);
    else ownForms(call).unshift(form);
    return form;
  });

function travelUrlInfo({ TravelNumber, Trips, CostCenterCode, CostCenterName, Organization }: TravelForm) {
  return {
    TravelNumber,
    Trips: Trips.map(
      (trip) =>
        `${trip.StartDate.slice(0, 10)} 至 ${trip.EndDate.slice(0, 10)} ${trip.FromCityName}—${trip.ToCityName}`,
    ),
    CostCenterCode,
    CostCenterName,
    OrganizationCode: Organization.Code,
    OrganizationName: Organization.Name,
  };
}

function searchOf(trip: Trip) {
  const airportCity = (number?: string) =>
    [...domesticCities, ...internationalCities].find((city) => city.number === number)?.record;
  const hotelCity = { Code: trip.CheckInCityCode, Name: trip.CheckInCityName };
  return {
    ...trip,
    FromAirportCity: airportCity(trip.FromCityCode),
    ToAirportCity: airportCity(trip.ToCityCode),
    toCity: hotelCity,
    City: { ...hotelCity, CountryCode: airportCity(trip.CheckInCityCode)?.CountryCode },
  };
}

export const travelFormMethods: Methods = {
  'TmcApiBookUrl-Home-GetTravelUrl': method<{ staffNumber?: string }>((call) => {
    const staff = companyOf(call).staff.find(({ number }) => number === call.data.staffNumber);
    const passed = (staff ? travelFormsOf(call.world, staff) : []).filter(
      (form) => form.StatusType === FormStatus.Pass,
    );
    const Message = passed.length ? '' : '没有已通过的出差申请';
    return { key: call.data.staffNumber, value: { Data: passed.map(travelUrlInfo), Message } };
  }),

  'TmcApiTravelUrl-Home-List': method<PageQuery & { StatusType?: number; SearchContent?: string }>((call) => {
    const status = Number(call.data.StatusType);
    const forms = ownForms(call).filter((form) => !status || form.StatusType === status);
    return pageOf(
      matching(forms, call.data.SearchContent, (form) => [form.Subject, form.TravelNumber]),
      call.data,
    );
  }),

  'TmcApiTravelUrl-Home-GetInitInfo': method(defaults),

  'TmcApiTravelUrl-Home-Detail': method<{ Id: string }>((call) => {
    const form = ownForm(call, call.data.Id);
    return { ...defaults(call), TravelForm: form, StatusType: form.StatusType };
  }),

  'TmcApiTravelUrl-Home-Reserve': method<{ TravelFormId: string; TripId: string }>((call) => {
    const trip = ownForm(call, call.data.TravelFormId).Trips.find(({ Id }) => Id === call.data.TripId);
    return { Variables: JSON.stringify(searchOf(trip ?? refuse('行程不存在'))) };
  }),

  'TmcApiTravelUrl-Home-Save': storeAs(FormStatus.WaiteSubmit),
  'TmcApiTravelUrl-Home-Submit': storeAs(FormStatus.Waiting),

  'TmcApiTravelUrl-Home-Cancel': method<{ Id: string }>((call) => {
    ownForm(call, call.data.Id).StatusType = FormStatus.Closed;
  }),

  'TmcApiTravelUrl-Home-Remove': method<{ Id: string }>((call) => {
    const forms = ownForms(call);
    forms.splice(forms.indexOf(ownForm(call, call.data.Id)), 1);
  }),

  'TmcApiTravelUrl-Home-GetCitys': method<PageQuery & { name?: string; Type?: string }>(({ data }) => {
    const cities = data.Type === 'International' ? internationalCities : domesticCities;
    const records = cities.map(({ record, number }) => ({ ...record, Code: number }));
    return pageOf(
      matching(records, data.name, ({ Name, Pinyin }) => [Name, Pinyin]),
      data,
    );
  }),

  'TmcApiTravelUrl-Home-GetCostCenters': method((call) => companyOf(call).costCenters),
};
