import {Draft} from '@/components/form/Draft';
import type {NewMember} from '@/domain/groups/groupRecords';

/** Who is chosen in a list, in that order. A tap draws its own row and the bars, and no other row. */
export class Selection extends Draft<NewMember[]> {
  constructor() {
    super([]);
  }

  has(code: string) {
    return this.value.some(({UserId}) => UserId === code);
  }

  /** False when he would be one too many. */
  toggle(person: NewMember, maxNumber: number) {
    const others = this.value.filter(({UserId}) => UserId !== person.UserId);
    const isNew = others.length === this.value.length;
    if (isNew && others.length >= maxNumber) return false;
    this.set(isNew ? [...others, person] : others);
    return true;
  }

  readonly clear = () => this.set([]);
}
