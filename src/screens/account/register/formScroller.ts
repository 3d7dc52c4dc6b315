import type {LayoutChangeEvent, ScrollViewInstance} from 'react-native';

const FOCUS_DELAY_MS = 200;

/** Scrolls a form of two halves to the one that is typed in. */
export class FormScroller {
  private view: Pick<ScrollViewInstance, 'scrollTo' | 'scrollToEnd'> | null = null;
  private upperHeight = 0;
  private isInLower = false;
  private timer: ReturnType<typeof setTimeout> | undefined;

  attach(view: FormScroller['view']) {
    this.view = view;
  }

  readonly measureUpper = ({nativeEvent}: LayoutChangeEvent) => {
    this.upperHeight = nativeEvent.layout.height;
  };

  readonly showUpper = () => {
    this.cancel();
    this.isInLower = false;
    this.view?.scrollTo({y: 0});
  };

  readonly showLower = () => {
    this.isInLower = true;
    this.follow(FOCUS_DELAY_MS);
  };

  readonly showEnd = () => this.view?.scrollToEnd();

  /** Goes towards the end, but never so far that the lower half's first field leaves a small screen at the top. */
  follow(delay: number) {
    this.cancel();
    if (this.isInLower) this.timer = setTimeout(() => this.view?.scrollTo({y: this.upperHeight}), delay);
  }

  cancel() {
    clearTimeout(this.timer);
  }
}
