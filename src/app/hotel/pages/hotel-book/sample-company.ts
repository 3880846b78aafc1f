/** Fields of one kind, by their names. */
export const fields = <Value>(value: Value, names: string) =>
  Object.fromEntries(
    names
      .trim()
      .split(/\s+/)
      .map((name) => [name, value]),
  );

/**
 * Common start of the records below. It is spread first in each of them, so a key that follows
 * replaces the value from here: the Id is 0 until Account sets its own '9100'. The same holds
 * between the lists of one record, where a name that occurs twice gets the value of the later
 * list. Since fields splits at any run of white space, the long lists can be broken over several
 * lines, and the order of names within a list has no effect on the values. Keep the spread at the
 * top when adding a record, or these defaults would overwrite its own fields.
 */
const base = {
  ...fields(null, 'Errors HandleResult Language Properties WhereExp Parameters'),
  ...fields(0, 'Id Version SaveType SaveSequence'),
  ...fields('2024-01-01T09:00:00', 'InsertTime UpdateTime'),
};

// prettier-ignore
const Agent = {
  ...base,
  ...fields(null, `
    Account Name FaviconFileName LogoFileName LogoFullFileName LogoFileByte FaviconFullFileName FaviconFileByte
    SmtpDisplayName SmtpHost SmtpUserName SmtpPassword SmtpFromMail AliAppId AliPrivateKey AliPayPublicKey
    QuickMerchantId QuickPrivateCertPassword QuickPrivateCertFileName QuickPublicCertFileName QuickPayFee
    WechatAppId WechatAppSecret WechatMiniId WechatMiniSecret WechatSecretId WechatMchId WechatMchKey WechatCertPath
    WechatSecret WechatToken WechatOauthText SmsUrl SmsYiMeiAppId SmsYiMeiAppSecret SmsAliDaYuAppKey
    SmsAliDaYuAppSecret SmsAliDaYuSmsFreeSignName SmsAliDaYuSmsType SmsAliDaYuSmsTemplateCode SmsXiAoUserId
    SmsXiAoCorpCode SmsXiAoPassword IbePlusConfig EtermConfig TravelNDCConfig FlightTicketSettlementOfficeCodes
    FlightTicketSettlementParameter DingAppId DingAppSecret QqAppId QqAppSecret WeiboAppKey WeiboAppSecret
    ShopPartnerId ShopToken ShopKey`),
  ...fields(false, 'IsUsed HasHoldPnr SmtpEnableSsl HasShop'),
  ...fields('', 'IsUsedName RegionTypeName FlightSupplierTypeName Setting'),
  ...fields(0, `
    FlightSettlePrice TrainSettlePrice HotelSettlePrice SmtpPort AliPayFee WechatPayFee SmsType RegionType
    FlightSupplierType DefaultFlightSupplierType IntDefaultFlightSupplierType TrainSupplierType HotelSupplierType
    InternationalHotelSupplierType InsuranceSupplierType`),
};

// prettier-ignore
const GroupCompany = {
  ...base,
  ...fields(null, 'Agent Name Code'),
};

// prettier-ignore
const Account = {
  ...base,
  ...fields(null, `
    Name Password Payword RealName Mobile Email AccountSetups AccountNumbers AccountIdentites AccountCards
    AccountTags AccountBalances AccountSubscribes AccountTokens`),
  ...fields(false, 'IsUsed IsActiveMobile IsActiveEmail IsReality'),
  ...fields('', 'IsUsedName IsActiveMobileName IsActiveEmailName IsRealityName'),
  Id: '9100',
};

// prettier-ignore
export const sampleTmc = {
  ...base,
  ...fields('', `
    IsUsedName Code RegionTypeValue RegionTypeName TravelApprovalContent FlightOrderPayType FlightFeeTypeName
    IntFlightOrderPayType IntFlightFeeTypeName TrainOrderPayType HotelOrderPayType InternationalHotelOrderPayType
    CarOrderPayType DidiDepName`),
  ...fields(false, `
    IsUsed IsAllowCustomReason IsNeedIllegalReason IsShowServiceFee FlightIsAllowRefund FlightIsAllowExchange
    FlightHasInsurance FlightIsForbidAutoIssue IntFlightIsAllowRefund IntFlightIsAllowExchange IntFlightHasInsurance
    IntFlightIsForbidAutoIssue TrainIsAllowRefund TrainIsAllowExchange TrainHasInsurance`),
  ...fields(null, `
    OutNumberNameArray OutNumberRequiryNameArray OutNumberName OutNumberRequiryName OfficeCodes
    IntShortFlightCountries IntFlightSpecialCountries HotelCheckOutModifyUrl FlightBookNoticeType
    FlightIssueNoticeType FlightExchangeNoticeType FlightRefundNoticeType FlightCancelNoticeType
    FlightCancelExchangeNoticeType FlightBookFailureNoticeType FlightIssueFailureNoticeType
    FlightExchangeFailureNoticeType FlightRefundFailureNoticeType FlightCancelFailureNoticeType
    FlightCancelExchangeFailureNoticeType IntFlightBookNoticeType IntFlightBookFailureNoticeType
    IntFlightIssueNoticeType IntFlightIssueFailureNoticeType IntFlightExchangeNoticeType IntFlightRefundNoticeType
    IntFlightCancelNoticeType IntFlightCancelExchangeNoticeType IntFlightRefundFailureNoticeType
    IntFlightCancelFailureNoticeType IntFlightCancelExchangeFailureNoticeType TrainBookNoticeType
    TrainIssueNoticeType TrainExchangeNoticeType TrainRefundNoticeType TrainCancelNoticeType
    TrainCancelExchangeNoticeType TrainBookFailureNoticeType TrainIssueFailureNoticeType
    TrainExchangeFailureNoticeType TrainRefundFailureNoticeType TrainCancelFailureNoticeType
    TrainCancelExchangeFailureNoticeType HotelBookNoticeType HotelBookFailureNoticeType HotelCancelNoticeType
    HotelCancelFailureNoticeType InternationalHotelBookNoticeType InternationalHotelBookFailureNoticeType
    InternationalHotelCancelNoticeType InternationalHotelCancelFailureNoticeType InsuranceBookNoticeType
    InsuranceBookFailureNoticeType InsuranceCancelNoticeType InsuranceCancelFailureNoticeType TaskRejectNoticeType
    TaskPassNoticeType WechatAppId WechatAppSecret WechatSecretId WechatMchId WechatMiniId WechatMiniSecret
    WechatMchKey WechatCertPath WechatSecret WechatToken WechatOauthText AliAppId AliPrivateKey AliPayPublicKey
    QuickMerchantId QuickPrivateCertPassword QuickPrivateCertFileName QuickPublicCertFileName QuickPayFee
    FlightIssueCheckUrl CheckTravelUrl GetTravelNumberUrl HrUrl TravelUrl NotifyUrl DingAppId DingAppSecret
    DingInnerAppId DingInnerAppSecret QqAppId QqAppSecret WeiboAppKey WeiboAppSecret ShopGrade Token Key`),
  ...fields(0, `
    RegionType TravelApprovalType FlightApprovalExpiredType FlightApprovalType FlightPayType FlightFeeType
    FlightHoldMinute FlightOnlineFee FlightOfflineFee FlightExchangeOnlineFee FlightExchangeOfflineFee
    FlightRefundOnlineFee FlightRefundOfflineFee FlightApiIssueFee FlightApiExchangeFee FlightApiRefundFee
    FlightRewardRatio IntFlightApprovalExpiredType IntFlightApprovalType IntFlightPayType IntFlightFeeType
    IntFlightHoldMinute IntShortFlightOnlineFee IntShortFlightOfflineFee IntLongFlightOnlineFee
    IntLongFlightOfflineFee IntSpecialFlightOnlineFee IntSpecialFlightOfflineFee IntSpecialFlightExchangeOnlineFee
    IntSpecialFlightExchangeOfflineFee IntSpecialFlightRefundOnlineFee IntSpecialFlightRefundOfflineFee
    IntShortFlightExchangeOnlineFee IntShortFlightExchangeOfflineFee IntLongFlightExchangeOnlineFee
    IntLongFlightExchangeOfflineFee IntShortFlightRefundOnlineFee IntShortFlightRefundOfflineFee
    IntLongFlightRefundOnlineFee IntLongFlightRefundOfflineFee IntFlightApiIssueFee IntFlightApiExchangeFee
    IntFlightApiRefundFee IntFlightRewardRatio TrainApprovalExpiredType TrainApprovalType TrainPayType
    TrainOnlineFee TrainOfflineFee TrainExchangeOnlineFee TrainExchangeOfflineFee TrainRefundOnlineFee
    TrainRefundOfflineFee TrainApiIssueFee TrainApiExchangeFee TrainApiRefundFee TrainFeeType TrainHoldMinute
    HotelHoldMinute HotelApprovalExpiredType HotelApprovalType HotelPayType HotelPrepayOnlineFee
    HotelSelfPayOnlineFee HotelSettleOnlineFee HotelPrepayOfflineFee HotelSelfPayOfflineFee HotelSettleOfflineFee
    HotelPrepayApiFee HotelSelfPayApiFee HotelSettleApiFee HotelAgreementPrepayOnlineFee
    HotelAgreementSelfPayOnlineFee HotelAgreementSettleOnlineFee HotelAgreementPrepayOfflineFee
    HotelAgreementSelfPayOfflineFee HotelAgreementSettleOfflineFee HotelAgreementPrepayApiFee
    HotelAgreementSelfPayApiFee HotelAgreementSettleApiFee HotelFeeType InternationalHotelPayment
    InternationalHotelHoldMinute InternationalHotelApprovalExpiredType InternationalHotelApprovalType
    InternationalHotelPayType InternationalHotelPrepayOnlineFee InternationalHotelSelfPayOnlineFee
    InternationalHotelSettleOnlineFee InternationalHotelPrepayOfflineFee InternationalHotelSelfPayOfflineFee
    InternationalHotelSettleOfflineFee InternationalHotelPrepayApiFee InternationalHotelSelfPayApiFee
    InternationalHotelSettleApiFee InternationalHotelAgreementPrepayOnlineFee
    InternationalHotelAgreementSelfPayOnlineFee InternationalHotelAgreementSettleOnlineFee
    InternationalHotelAgreementPrepayOfflineFee InternationalHotelAgreementSelfPayOfflineFee
    InternationalHotelAgreementSettleOfflineFee InternationalHotelAgreementPrepayApiFee
    InternationalHotelAgreementSelfPayApiFee InternationalHotelAgreementSettleApiFee InternationalHotelFeeType
    InsuranceHoldMinute CarApprovalExpiredType CarApprovalType CarPayType CarOnlineFee CarOfflineFee CarFeeType
    VisaPayType PurchasePayType AliPayFee NoticeBalance ElongHotelAddPriceType ElongHotelAddPriceValue
    DidaHotelAddPriceType DidaHotelAddPriceValue ChinaOnlineHotelAddPriceType ChinaOnlineHotelAddPriceValue
    HotelPayment`),
  ...fields('0', 'HotelSelfPayAmount DidiDepId'),
  ...fields('{}', 'Setting'),
  Agent, GroupCompany, Account,
  Name: '示例科技有限公司',
};

// prettier-ignore
const Hr = {
  ...base,
  ...fields(null, `
    Account Name SubSystems SmtpHost SmtpUserName SmtpPassword SmtpFromMail SmsUrl SmsYiMeiAppId SmsYiMeiAppSecret
    SmsAliDaYuAppKey SmsAliDaYuAppSecret SmsAliDaYuSmsFreeSignName SmsAliDaYuSmsType SmsAliDaYuSmsTemplateCode
    SmsXiAoUserId SmsXiAoCorpCode SmsXiAoPassword AliOssEndpoint AliOssAccessKeyId AliOssAccessKeySecret
    AliOssBucketName AliOssVodRegionId Code`),
  ...fields(false, 'IsUsed HasCustomerAccountName HasBindAccountName SmtpEnableSsl IsCostCenter IsPolicy'),
  ...fields('', 'IsUsedName Setting'),
  ...fields(0, 'SmtpPort SmsType'),
};

// prettier-ignore
export const samplePolicy = {
  ...base,
  ...fields('', `
    IsUsedName FlightDescription FlightTypeName FlightCabinLevel FlightIllegalTip FlightLegalTip TrainDescription
    TrainSeatType TrainSeatTypeName TrainUpperSeatType TrainUpperSeatTypeName TrainIllegalTip TrainLegalTip
    HotelDescription HotelOneCityCode HotelOneCityName InternationalFlightDescription InternationalFlightCabinLevel
    InternationalHotelDescription RegulationId RegulationName`),
  ...fields(false, `
    IsUsed IsNeedAudit FlightIsCabinIllegalBook FlightIsMustBookLowestPrice FlightCabinSYRangFare
    FlightCabinCRangFare FlightCabinFRangFare FlightIsFilterStop HotelIsAllowNonProtocol
    InternationalFlightIsCabinIllegalBook InternationalFlightCabinSYRangFare InternationalFlightCabinCRangFare
    InternationalFlightIsForceInsurance InternationalHotelIsAllowNonProtocol`),
  ...fields(0, `
    FlightType FlightFlyTimeToF FlightLowerFare FlightAdvanceBook FlightDiscountLimit FlightInsuranceAmount
    FlightFlyTimeYToSY FlightFlyTimeYToC FlightFlyTimeYToF FlightFlyTimeSYToC FlightFlyTimeSYToF FlightFlyTimeCToF
    FlightCabinYMaxFare FlightCabinSYMaxFare FlightCabinCMaxFare FlightCabinFMaxFare FlightForceInsuranceId
    TrainType TrainUpperTime TrainInsuranceAmount TrainForceInsuranceId HotelType HotelOneAmount HotelTwoAmount
    HotelOtherAmount InternationalFlightType InternationalFlightAdvanceBook InternationalFlightFlyTimeYToSY
    InternationalFlightFlyTimeYToC InternationalFlightFlyTimeYToF InternationalFlightFlyTimeSYToC
    InternationalFlightFlyTimeSYToF InternationalFlightFlyTimeCToF InternationalFlightCabinYMaxFare
    InternationalFlightCabinSYMaxFare InternationalFlightCabinCMaxFare InternationalFlightInsuranceAmount
    InternationalHotelType InternationalHotelOneAmount InternationalHotelTwoAmount InternationalHotelOtherAmount
    CarType`),
  ...fields('0', 'FlightLowerFareStartTime'),
  ...fields('00:00', 'FlightLowerFareEndTime'),
  ...fields([], 'TrainSeatTypeArray TrainUpperSeatTypeArray'),
  ...fields(null, `
    HotelTwoCityCode HotelTwoCityName HotelOtherCity HotelIllegalTip HotelLegalTip InternationalDestinationArea
    InternationalFlightLegalTip InternationalFlightIllegalTip InternationalHotelOneCityCode
    InternationalHotelOneCityName InternationalHotelTwoCityCode InternationalHotelTwoCityName
    InternationalHotelOtherCity InternationalHotelIllegalTip InternationalHotelLegalTip`),
  ...fields('{}', 'Setting'),
  Hr,
  Name: '示例差标',
};
