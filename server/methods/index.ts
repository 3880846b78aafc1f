import { Methods } from '../protocol';
import { accountMethods } from './account';
import { accountItemMethods } from './account-items';
import { agentMethods } from './agent';
import { apiConfigMethods } from './api-config';
import { appServiceMethods } from './app-services';
import { calendarMethods } from './calendar';
import { carMethods } from './cars';
import { flightStatusMethods } from './flight-status';
import { insuranceMethods } from './insurances';
import { flightBookingMethods } from './flight-booking';
import { flightGpBookingMethods } from './flight-gp-booking';
import { internationalFlightBookingMethods } from './international-flight-booking';
import { flightGpMethods } from './flight-gp';
import { flightMethods } from './flights';
import { companyMethods } from './company';
import { internationalFlightMethods } from './international-flights';
import { invitationMethods } from './invitations';
import { memberMethods } from './member';
import { staffMethods } from './staff';
import { trainBookingMethods } from './train-booking';
import { trainTicketMethods } from './train-tickets';
import { trainMethods } from './trains';
import { railwayAccountMethods } from './railway-account';
import { taskMethods } from './tasks';
import { travelFormMethods } from './travel-forms';
import { galleryMethods } from './gallery';
import { homeMethods } from './home';
import { hotelBookingMethods } from './hotel-booking';
import { hotelCityMethods } from './hotel-cities';
import { hotelMethods } from './hotels';
import { internationalHotelMethods } from './international-hotels';
import { messageMethods } from './messages';
import { noticeMethods } from './notices';
import { pointsMethods } from './points';
import { identityMethods } from './identity';
import { bindingMethods } from './binding';
import { loginMethods } from './login';
import { orderMethods } from './orders';
import { orderChangeMethods } from './orders-changes';
import { orderNoticeMethods } from './orders-notices';
import { payMethods } from './pay';
import { passwordMethods } from './password';
import { registrationMethods } from './registration';
import { wechatMethods } from './wechat';
import { pictureHostMethods } from './picture-hosts';
import { validateRuleMethods } from './validate-rules';

export const methods: Methods = {
  ...accountMethods,
  ...accountItemMethods,
  ...agentMethods,
  ...apiConfigMethods,
  ...appServiceMethods,
  ...calendarMethods,
  ...carMethods,
  ...flightStatusMethods,
  ...insuranceMethods,
  ...flightBookingMethods,
  ...flightGpBookingMethods,
  ...internationalFlightBookingMethods,
  ...flightMethods,
  ...flightGpMethods,
  ...companyMethods,
  ...internationalFlightMethods,
  ...invitationMethods,
  ...memberMethods,
  ...staffMethods,
  ...trainTicketMethods,
  ...trainMethods,
  ...trainBookingMethods,
  ...railwayAccountMethods,
  ...travelFormMethods,
  ...taskMethods,
  ...galleryMethods,
  ...homeMethods,
  ...hotelBookingMethods,
  ...hotelCityMethods,
  ...hotelMethods,
  ...internationalHotelMethods,
  ...messageMethods,
  ...noticeMethods,
  ...pointsMethods,
  ...identityMethods,
  ...bindingMethods,
  ...loginMethods,
  ...orderMethods,
  ...orderChangeMethods,
  ...orderNoticeMethods,
  ...payMethods,
  ...passwordMethods,
  ...registrationMethods,
  ...wechatMethods,
  ...pictureHostMethods,
  ...validateRuleMethods,
};
