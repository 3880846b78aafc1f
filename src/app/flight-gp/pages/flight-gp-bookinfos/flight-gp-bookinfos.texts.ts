import { bookingDfTexts } from '@app/booking/form/booking.texts';

export const gpBookingTexts = { ...bookingDfTexts, noFlights: '还没有选择航班', submit: '提交出票' };
