/*
 * Reports what players do with the reports, the tax certificates and the screen of the year's tax.
 * Each event goes out twice, through `trackAnalyticsEvent` and through `sendCTEvent`, with a name
 * of its own for each. These names are in pairs of tables with the same keys, so callers pass just
 * the shared key and the properties.
 */
import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

/**
 * A key that is added here must be added to `CertificateEventsCT` too, or `trackCertificateEvent`
 * won't accept it.
 */
const CertificateEvents = eventNames('analytics', {
  DOWNLOAD_ICON_CLICKED: 'MPF_DOWNLOAD_ICON_CLICKED',
  REPORTS_POPUP_VIEWED: 'MPF_REPORTS_POPUP_VIEWED',
  REPORTS_POPUP_CLICKED: 'MPF_REPORTS_POPUP_CLICKED',
  TDS_DOWNLOAD_PAGE_VIEW: 'MPF_TDS_DOWNLOAD_PAGE_VIEW',
  TDS_DOWNLOAD_LEFT_CLICK: 'MPF_TDS_DOWNLOAD_LEFT_CLICK',
  TDS_DOWNLOAD_RIGHT_CLICK: 'MPF_TDS_DOWNLOAD_RIGHT_CLICK',
  TDS_DOWNLOAD_QUARTER_CLICKED: 'MPF_TDS_DOWNLOAD_QUARTER_CLICKED',
  TDS_DOWNLOAD_CERT_CLICK: 'MPF_TDS_DOWNLOAD_CERT_CLICK',
  TDS_DOWNLOAD_CERT_CLICK_RESPONSE: 'MPF_TDS_DOWNLOAD_CERT_CLICK_RESPONSE',
  TDS_DOWNLOAD_CERT_RESPONSE_VIEW: 'MPF_TDS_DOWNLOAD_CERT_RESPONSE_VIEW',
  TDS_DOWNLOAD_CERT_START_DOWNLOAD: 'MPF_TDS_DOWNLOAD_CERT_START_DOWNLOAD',
  TDS_DOWNLOAD_CERT_COMPLETE_DOWNLOAD: 'MPF_TDS_DOWNLOAD_CERT_COMPLETE_DOWNLOAD',
});

const CertificateEventsCT = eventNames('engagement', {
  DOWNLOAD_ICON_CLICKED: 'CT_DOWNLOAD_ICON_CLICKED',
  REPORTS_POPUP_VIEWED: 'CT_REPORTS_POPUP_VIEWED',
  REPORTS_POPUP_CLICKED: 'CT_REPORTS_POPUP_CLICKED',
  TDS_DOWNLOAD_PAGE_VIEW: 'CT_TDS_DOWNLOAD_PAGE_VIEW',
  TDS_DOWNLOAD_LEFT_CLICK: 'CT_TDS_DOWNLOAD_LEFT_CLICK',
  TDS_DOWNLOAD_RIGHT_CLICK: 'CT_TDS_DOWNLOAD_RIGHT_CLICK',
  TDS_DOWNLOAD_QUARTER_CLICKED: 'CT_TDS_DOWNLOAD_QUARTER_CLICKED',
  TDS_DOWNLOAD_CERT_CLICK: 'CT_TDS_DOWNLOAD_CERT_CLICK',
  TDS_DOWNLOAD_CERT_CLICK_RESPONSE: 'CT_TDS_DOWNLOAD_CERT_CLICK_RESPONSE',
  TDS_DOWNLOAD_CERT_RESPONSE_VIEW: 'CT_TDS_DOWNLOAD_CERT_RESPONSE_VIEW',
  TDS_DOWNLOAD_CERT_START_DOWNLOAD: 'CT_TDS_DOWNLOAD_CERT_START_DOWNLOAD',
  TDS_DOWNLOAD_CERT_COMPLETE_DOWNLOAD: 'CT_TDS_DOWNLOAD_CERT_COMPLETE_DOWNLOAD',
});

/**
 * The intersection admits only keys that are in both tables, so a key that one of them lacks is a
 * type error at the caller.
 */
type CertificateEvent = keyof typeof CertificateEvents & keyof typeof CertificateEventsCT;

/** Tracks an event of the reports and tax certificates. "LEFT" is the arrow to the earlier year. */
export function trackCertificateEvent(event: CertificateEvent, properties: Record<string, unknown> = {}) {
  // The key 'DOWNLOAD_ICON_CLICKED' stands for 'MPF_DOWNLOAD_ICON_CLICKED' in this call and for
  // 'CT_DOWNLOAD_ICON_CLICKED' in the next.
  trackAnalyticsEvent('TDS_CERTIFICATES', CertificateEvents[event], properties);
  sendCTEvent(CertificateEventsCT[event], properties);
}

/**
 * The parameter type of `trackYearTaxEvent` comes from this table alone. Under strict checks, a
 * key that `YearTaxEventsCT` lacks is an error at the lookup there, not at the caller.
 */
const YearTaxEvents = eventNames('analytics', {
  INFO_PAGE_LOAD: 'MPF_TDS_BOOK_INFO_PAGE_LOAD',
  VIDEO_SEEN: 'MPF_TDS_BOOK_VIDEO_SEEN',
});
const YearTaxEventsCT = eventNames('engagement', {
  INFO_PAGE_LOAD: 'CT_TDS_BOOK_INFO_PAGE_LOAD',
  VIDEO_SEEN: 'CT_TDS_BOOK_VIDEO_SEEN',
});

/** Tracks that the screen with the year's tax has loaded, or that its video was opened. */
export function trackYearTaxEvent(event: keyof typeof YearTaxEvents, properties: Record<string, unknown>) {
  // The group is 'WALLET_TDS' here, not 'TDS_CERTIFICATES'. `sendCTEvent` gets no group.
  trackAnalyticsEvent('WALLET_TDS', YearTaxEvents[event], properties);
  sendCTEvent(YearTaxEventsCT[event], properties);
}
