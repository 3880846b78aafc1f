import { Methods, method, openMethod } from '../protocol';
import { City, domesticCities, internationalCities, trafficlinesOf } from '../world/airports';
import { companies, companyOf, findCompany } from '../world/companies';
import { countries } from '../world/countries';

// These lists never change here, so a client that has asked before gets nothing new.
const airportList = (cities: City[]) =>
  openMethod<{ LastUpdateTime?: number }>(({ data }) => ({
    Trafficlines: data.LastUpdateTime ? [] : trafficlinesOf(cities),
  }));

export const companyMethods: Methods = {
  'TmcApiHomeUrl-Tmc-GetTmc': method(({ world, session }) => findCompany(world, session.numbers.TmcId)?.settings),

  'TmcApiHomeUrl-Tmc-GetIdentityCompany': method((call) =>
    (call.session.numbers.AgentId ? companies(call.world) : [companyOf(call)]).map(({ id, settings }) => ({
      Id: id,
      Name: settings.Name,
    })),
  ),

  'TmcApiHomeUrl-Tmc-GetTmcData': method(() => ({
    FlightHotline: '021-5550 0101',
    TrainHotline: '021-5550 0102',
    HotelHotline: '021-5550 0103',
    EmergencyHotline: '021-5550 0199',
    Hotline: '400-555-0100',
  })),

  'TmcApiHomeUrl-Agent-Agent': method(({ origin }) => ({
    Agent: { RegionType: 127, LogoUrl: `${origin}/img/logo.png`, HasShop: true, HasFlightDynamic: true },
  })),

  'TmcApiHomeUrl-Agent-Country': openMethod<{ lastUpdateTime?: number }>(({ data }) => ({
    Countries: data.lastUpdateTime ? [] : countries,
  })),

  'ApiHomeUrl-Resource-Airport': airportList(domesticCities),
  'ApiHomeUrl-Resource-InternationalAirport': airportList(internationalCities),
};
