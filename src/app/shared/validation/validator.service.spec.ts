import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { fakeApi, refusal } from '@testing/fake-api';
import { render } from '@testing/render';
import { ValidatorService } from './validator.service';

const METHOD = 'ApiHomeUrl-Home-GetValidateRule';
const rule = ['Surname', 'Remark'].map((Name) => ({ Name, Message: `${Name}?`, Rules: [{ Pattern: '.' }] }));

@Component({
  imports: [IonInput, IonTextarea],
  template: '<ion-input ValidateName="Surname" /><ion-textarea validatename="Remark" />',
})
class FormHost {}

function setUp() {
  const api = fakeApi({ [METHOD]: () => rule });
  const form = render(FormHost).element;
  const messagesAfterLeaving = () => {
    form.querySelectorAll('input, textarea').forEach((control) => control.dispatchEvent(new Event('blur')));
    return Array.from(form.querySelectorAll('.validerrormess'), (message) => message.textContent);
  };
  return { api, form, messagesAfterLeaving, service: TestBed.inject(ValidatorService) };
}

describe('ValidatorService', () => {
  it('requests the rules once for each record type and save type', async () => {
    const { api, service } = setUp();
    await Promise.all(['Add', 'Add', 'Modify'].map((saveType) => service.get('Card', saveType)));
    await service.get('Card', 'Add');
    expect(api.sent(METHOD)).toEqual(['Add', 'Modify'].map((SaveType) => ({ Name: 'Card', SaveType })));
  });

  it('validates the controls inside Ionic fields, with one message each even if bound several times', async () => {
    const { form, service, messagesAfterLeaving } = setUp();
    for (const saveType of ['Add', 'Add', 'Modify']) {
      await service.initialize('Card', saveType, form);
      expect(messagesAfterLeaving()).toEqual(['Surname?', 'Remark?']);
    }
  });

  it('binds nothing if the rules cannot be loaded, and requests them again the next time', async () => {
    const { form, service, messagesAfterLeaving } = setUp();
    fakeApi({ [METHOD]: () => refusal('忙') });
    await service.initialize('Card', 'Add', form);
    expect(messagesAfterLeaving()).toEqual([]);
    await expect(service.get('Card', 'Add')).rejects.toBe('忙');
  });

  it("uses a page's own rules without a request, and reports only the first empty field", async () => {
    const { api, form, service } = setUp();
    service.add({ name: 'own', saveType: 'add', rule });
    await service.initialize('own', 'add', form);
    expect(service.checkObjPropertiy({ Other: '', Remark: '' }, 'own', 'add', form)).toBe('');
    expect(service.checkObjPropertiy({ Surname: '林', Remark: '' }, 'own', 'add', form)).toBe('Remark?');
    await expect.poll(() => document.activeElement?.localName).toBe('textarea');
    expect(api.sent(METHOD)).toEqual([]);
  });
});
