import type {NewMember} from '@/domain/groups/groupRecords';

/** Who is chosen in a list. It lives outside React, so that a tap draws its own row and the bars, and no other row. */
export class Selection {
  private chosen: NewMember[] = [];
  private readonly listeners = new Set<() => void>();

  /** In the order of choosing. */
  readonly get = () => this.chosen;

  readonly listen = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  has(code: string) {
    return this.chosen.some(({UserId}) => UserId === code);
  }

  /** False when he would be one too many. */
  toggle(person: NewMember, maxNumber: number) {
    const others = this.chosen.filter(({UserId}) => UserId !== person.UserId);
    const isNew = others.length === this.chosen.length;
    if (isNew && others.length >= maxNumber) return false;
    this.set(isNew ? [...others, person] : others);
    return true;
  }

  readonly clear = () => this.set([]);

  private set(chosen: NewMember[]) {
    this.chosen = chosen;
    for (const listener of this.listeners) listener();
  }
}
