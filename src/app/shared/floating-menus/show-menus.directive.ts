import {
  ComponentRef,
  Directive,
  ElementRef,
  EnvironmentInjector,
  Input,
  OnDestroy,
  OnInit,
  TemplateRef,
  ViewContainerRef,
  inject,
} from '@angular/core';
import { FloatingPanel, createPanel } from './floating-panel';

const living = new Set<ShowMenusDirective>();

/** A tap on the host opens or closes a panel with the entries of `templateRef`. Hosts of one name share a panel. */
@Directive({ selector: '[appShowMenus]', host: { '(click)': 'onTap($event)' } })
export class ShowMenusDirective implements OnInit, OnDestroy {
  @Input() appShowMenus = '';
  @Input() templateRef?: TemplateRef<unknown>;

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(EnvironmentInjector);
  private readonly entries = inject(ViewContainerRef);
  private panel?: ComponentRef<FloatingPanel>;

  ngOnInit(): void {
    this.hideAll();
    const name = this.appShowMenus;
    const namesake = [...living].find((other) => name && other.appShowMenus === name);
    this.panel = namesake?.panel ?? createPanel(this.injector, `show-menus-directive ${name}`);
    living.add(this);
  }

  ngOnDestroy(): void {
    living.delete(this);
    this.panel?.instance.hide();
    if (!this.sharers().length) this.panel?.destroy();
  }

  protected onTap(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    const panel = this.panel?.instance;
    const wasShown = panel?.isShown;
    this.hideAll();
    if (!panel || wasShown) return;
    // Filled at each opening, so that a shared panel never keeps the handlers of a page that has gone.
    for (const sharer of this.sharers()) sharer.entries.clear();
    const template = this.templateRef ?? this.sharers().find((other) => other.templateRef)?.templateRef;
    if (!template) return;
    const view = this.entries.createEmbeddedView(template);
    view.detectChanges();
    panel.element.replaceChildren(...view.rootNodes);
    panel.showBeside(this.host);
  }

  private sharers(): ShowMenusDirective[] {
    return [...living].filter(({ panel }) => panel === this.panel);
  }

  private hideAll(): void {
    for (const { panel } of living) panel?.instance.hide();
  }
}
