import { Directive, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

/** Reads the query parameters of a page with pictures. */
@Directive()
export abstract class PicturePageBase {
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly hotelName = this.query.get('hotelName') ?? '';
  protected readonly initPos = Number(this.query.get('initPos')) || 0;
}
