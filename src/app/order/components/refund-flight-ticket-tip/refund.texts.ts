import { textTable } from '@app/core/language/text-table';

export const refundTexts = textTable(
  {
    question:
      '是否确认退票(“自愿退票”，指由于旅客的原因未按运输合同完成旅行而产生的退票。“非自愿退票”，指由于航司航班提前、延误、取消、航程改变、或不能提供原定座位致使旅客未能按运输合同完成旅行而产生的退票。)？',
    duration: '退票操作需3-15个工作日，退款操作需7-10个工作日。',
    keep: '取消',
    cancel: '取消',
    voluntary: '自愿',
    involuntary: '非自愿',
    proofQuestion: '是否上传证明(仅限JPG,PNG格式图片)？',
    yes: '是',
    no: '否',
    select: '选择附件',
    proof: '证明图片',
    rotate: '旋转',
    done: '完成',
  },
  {
    question:
      'Refund this ticket? A refund is voluntary when you do not travel for reasons of your own. It is involuntary when the airline brought the flight forward, delayed, cancelled or rerouted it, or could not provide your seat.',
    duration: 'The refund takes 3-15 working days, the repayment 7-10 working days.',
    keep: 'Keep ticket',
    cancel: 'Cancel',
    voluntary: 'Voluntary',
    involuntary: 'Involuntary',
    proofQuestion: 'Upload proof (a JPG or PNG picture)?',
    yes: 'Yes',
    no: 'No',
    select: 'Choose a picture',
    proof: 'Proof',
    rotate: 'Rotate',
    done: 'Done',
  },
);
