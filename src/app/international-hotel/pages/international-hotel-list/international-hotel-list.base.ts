import { DestroyRef, Directive, OnDestroy, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { PagedList } from '@app/core/async/paged-list';
import { injectQuery } from '@app/core/routing/page-query';
import { injectOpenPage } from '@app/core/routing/open-page';
import { Preloader } from '@app/core/start/preloader';
import { HotelQueryModel, StarPriceGroup } from '@app/hotel/hotel-query.models';
import { PanelledListBase } from '@app/hotel/list-conditions/panelled-list.base';
import { choicesIn } from '@app/hotel/rules/list-request';
import { levelGroup, priceGroup, starPriceFields } from '@app/hotel/rules/star-price';
import { firstNights } from '@app/hotel/rules/stay';
import { entriesOf } from '@app/shared/search/keyword-picker.base';
import { InterHotelEntity, ListQuestion } from '../../international-hotel.models';
import { InternationalHotelService } from '../../international-hotel.service';
import { withEnglishTexts } from '../../rules/english-texts';
import { ANY_PRICE, PAGE_SIZE, listData } from '../../rules/requests';
import { InterHotelSearchCondition } from '../../search-condition';
import { ListTexts } from './international-hotel-list.texts';

/** Conditions with the same key find the same hotels at the same prices. */
const keyOf = (condition: InterHotelSearchCondition) => JSON.stringify(listData({ condition, query: {} }));

/** The hotels of a destination abroad, page by page, under the header and the panels that narrow them. */
@Directive()
export abstract class InternationalHotelListBase extends PanelledListBase implements OnInit, OnDestroy {
  protected readonly hotelService = inject(InternationalHotelService);

  abstract readonly langOpt: ListTexts;
  readonly list = new PagedList((pageIndex) => this.loadPage(pageIndex), {
    pageSize: PAGE_SIZE,
    keyOf: ({ Id }) => Id,
  });
  readonly searchCondition = toSignal(this.hotelService.getSearchConditionSource(), { requireSync: true });
  totalHotels = 0;

  private readonly destroyRef = inject(DestroyRef);
  private readonly openPage = injectOpenPage();
  private readonly preloader = inject(Preloader);
  private readonly queries = injectQuery({ firstDay: firstNights });
  /** The search data of the first page. Further pages use it, too, because the user may have changed the models since. */
  private asked?: ListQuestion;
  private isSearchByText = false;

  protected readonly newGroups = (): StarPriceGroup[] => [
    priceGroup('价格', [
      [this.langOpt.cheapest, 0, 400],
      ['401-700', 401, 700],
      ['701-1000', 701, 1000],
      ['1001-1300', 1001, 1300],
      [this.langOpt.dearest, 1300, Infinity],
    ]),
    levelGroup('stars', '星级(可多选)', this.langOpt.starLevels),
  ];

  get query(): HotelQueryModel {
    return this.hotelService.getHotelQueryModel();
  }

  protected get hasStarOrPrice(): boolean {
    return choicesIn(this.asked?.query).isStarPrice;
  }

  protected get defaultPicture(): string | undefined {
    return this.hotelService.HotelDefaultImg || this.config.DefaultImageUrl;
  }

  ngOnInit(): void {
    this.queries.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.onVisit());
  }

  ionViewDidEnter(): void {
    this.preloader.fetchPages(['international-hotel-detail']);
  }

  ionViewWillLeave(): void {
    this.hideQueryPannel();
  }

  ngOnDestroy(): void {
    this.list.clear();
  }

  /** The sort order is kept either way. */
  doRefresh(keepFilters = false): Promise<void> {
    if (!keepFilters) {
      this.hotelService.changeSearch({ searchText: null });
      this.hotelService.setHotelQuerySource({
        ...this.query,
        ...starPriceFields([]),
        starAndPrices: null,
        EndPrice: ANY_PRICE,
      });
    }
    this.asked = this.hotelService.getListQuestion();
    this.totalHotels = 0;
    this.hideQueryPannel();
    void this.content?.scrollToTop();
    return this.list.reload();
  }

  onQueryFilter(fields?: HotelQueryModel): void {
    this.hotelService.setHotelQuerySource({ ...this.query, ...fields });
    void this.doRefresh(true);
  }

  onStarPriceChange(): void {
    this.onQueryFilter(starPriceFields(this.query.starAndPrices ?? []));
  }

  async onChangeDate(): Promise<void> {
    this.hideQueryPannel();
    await this.hotelService.openCalendar({ mayStay: this.mayStay });
    if (!this.isCurrent) await this.doRefresh();
  }

  onSearchText(): void {
    this.isSearchByText = true;
    this.openPage('combo-search-inter-hotel');
  }

  onClearText(): void {
    this.hotelService.changeSearch({ searchText: null });
    void this.doRefresh(true);
  }

  onChangeCity(): void {
    this.openPage('select-inter-city');
  }

  onViewHotel(hotel: InterHotelEntity): void {
    this.hotelService.viewHotel = hotel;
    this.openPage('international-hotel-detail', { hotelId: hotel.Id });
  }

  private get isCurrent(): boolean {
    return !!this.asked && keyOf(this.asked.condition) === keyOf(this.searchCondition());
  }

  private onVisit(): void {
    this.hotelService.movePastStay();
    if (this.isSearchByText || !this.isCurrent || !this.list.items.length) void this.doRefresh(true);
    this.isSearchByText = false;
  }

  private async loadPage(pageIndex: number): Promise<InterHotelEntity[]> {
    const { asked } = this;
    const answer = await entriesOf(this.hotelService.getHotelList(pageIndex, asked));
    if (asked === this.asked) this.totalHotels = Number(answer?.DataCount) || 0;
    return (answer?.HotelDayPrices ?? []).map((hotel) => withEnglishTexts(hotel));
  }
}
